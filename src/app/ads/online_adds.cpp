#include "online_adds.h"

#include "engine.h"
#include "log.h"
#include "service_answer.h"
#include "web.h"

void OnlineAdds::ShowRewardedVideoAd() {
    Log::write("Hello?");
    if (areUsedUp()) return;
    if (!video->isReady()) {
        Log::write("AD NOT READY?");
        return video->excuse();
    }
    video->show([this](RewardedVideo::Result result) { HandleObtenerOnlineTokens(result); });
}

void OnlineAdds::HandleObtenerOnlineTokens(RewardedVideo::Result result) {
    switch (result) {
        case RewardedVideo::Result::failed:
            Log::error("The ad failed to be shown.");
            break;
        case RewardedVideo::Result::skipped:
            Log::write("The ad was skipped before reaching the end.");
            break;
        case RewardedVideo::Result::finished:
            Log::write("The ad was successfully shown. " + QString::number(UserCode));
            run(SumarToken(UserCode));
    }
}

void OnlineAdds::cerrarLeyendaYActualizar() {
    run(GetTokens(UserCode));
    Leyenda.close();
}

Task OnlineAdds::SumarToken(int userCode) {
    QString text;
    co_await ask("SumarTokenOnline", userCode, &text);
    Log::write("Respuesta de tokens: " + text);
    if (videosLeft > 0 && !text.isEmpty()) --videosLeft;
    emit changed();
}

Task OnlineAdds::GetTokens(int userCode) {
    QString text;
    co_await ask("GetTokens", userCode, &text);
    TokenValue = text.remove('"');
    Log::write("Respuesta de tokens: " + TokenValue);
    emit changed();
}

/// `text` stays empty if the service can't be reached.
Task OnlineAdds::ask(QString operation, int userCode, QString* text) {
    const QUrl address(QString("%1%2?UserCode=%3").arg(onlinePath, operation).arg(userCode));
    Log::write(address.toString());
    const auto request = engine().web().get(address);
    co_await answer(request);
    Log::write(request->succeeded() ? QString::fromUtf8(request->body) : request->error);
    if (request->succeeded()) *text = ServiceAnswer::cleaned(QString::fromUtf8(request->body));
}

#include "moc_online_adds.cpp"
