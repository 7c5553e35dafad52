/*
 * Turns videos watched to their end into tokens from a web service. A finished video is first
 * written down as owed in the preferences and only then claimed, so a lost answer or a closed game
 * doesn't lose it. Claims and plain questions go through the same request, which leaves the
 * balance in TokenValue, and the claim judges by it whether the debt may be struck off.
 */
#include "online_adds.h"

#include "engine.h"
#include "log.h"
#include "preferences.h"
#include "service_answer.h"
#include "web.h"

#include <QScopeGuard>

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
            engine().preferences().set(owedKey(), owed() + 1);
            run(payOwed());
    }
}

void OnlineAdds::cerrarLeyendaYActualizar() {
    run(GetTokens(UserCode));
    Leyenda.close();
}

// One count for each player of the device: code 12 has "VideosOwed12".
QString OnlineAdds::owedKey() const { return QString("VideosOwed%1").arg(UserCode); }

int OnlineAdds::owed() const { return engine().preferences().integer(owedKey()); }

Task OnlineAdds::payOwed() {
    if (isPaying_ || owed() == 0) co_return;
    isPaying_ = true;
    // The flag stays set across the waits, so that a second call can't claim the same video; the
    // guard clears it on each way out.
    const auto end = qScopeGuard([this] { isPaying_ = false; });
    if (leftWhenAsked_ > 0 && signIn) co_await signIn();
    // Example: asked with 5 left and no answer came. If 4 are left after signing in again, the
    // video was paid, and the debt goes down without a second claim.
    const bool isBooked = videosLeft >= 0 && videosLeft < leftWhenAsked_;
    if (!isBooked) {
        if (areUsedUp()) co_return;
        co_await SumarToken(UserCode);
        leftWhenAsked_ = TokenValue.isEmpty() ? videosLeft : -1;
        // A balance that hasn't grown, or an empty answer read as 0, leaves the video owed for a
        // later call.
        if (TokenValue.toInt() <= balance) co_return;  // it pays none right after another, nor to strangers
        if (videosLeft > 0) --videosLeft;
    }
    leftWhenAsked_ = -1;
    engine().preferences().set(owedKey(), owed() - 1);
    emit changed();
}

Task OnlineAdds::SumarToken(int userCode) { co_await ask("SumarTokenOnline", userCode); }

Task OnlineAdds::GetTokens(int userCode) { co_await ask("GetTokens", userCode); }

/// Both operations answer with the balance.
Task OnlineAdds::ask(QString operation, int userCode) {
    if (signIn) co_await signIn();
    const QUrl address(QString("%1%2?UserCode=%3").arg(onlinePath, operation).arg(userCode));
    Log::write(address.toString());
    const auto request = engine().web().get(address);
    co_await answer(request);
    Log::write(request->succeeded() ? QString::fromUtf8(request->body) : request->error);
    TokenValue = request->succeeded() ? ServiceAnswer::cleaned(QString::fromUtf8(request->body)).remove('"')
                                      : QString();
    Log::write("Respuesta de tokens: " + TokenValue);
    bool isNumber = false;
    // Hides the member of the same name, which payOwed compares with and which isn't changed here.
    const int balance = TokenValue.toInt(&isNumber);
    if (isNumber) emit told(balance);
    emit changed();
}

#include "moc_online_adds.cpp"
