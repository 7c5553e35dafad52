/*
 * Fills the inbox and shows one message at a time. GetMessages turns stored messages into lines,
 * while show reads a single message, puts its values into the text and has it marked as read. The
 * code in selectedMsg ties the two together: the place in the list is looked up from it each time,
 * so the list can be filled again without losing the open message.
 */
#include "messages_screen.h"

#include "inbox_size.h"
#include "interface_language.h"
#include "log.h"
#include "sqlite_control.h"

namespace {

const QString campOver = "msgTFinStage";
const QString seasonReview = "msgTSeasonReview";

/// Some texts are stored as they have always been, but have a word in each language.
QString wordFor(const QString& stored) {
    static const QMap<QString, QString> words = {
        {"Manager", "txtManager"}, {"sub 23", "txtSub23"}, {"sub 18", "txtSub18"}};
    // A text without an entry comes back unchanged.
    return words.value(stored, stored);
}

/// A message's value the way the player's language writes names and numbers. Keys of texts stay.
QString inOwnWriting(const QString& stored) {
    const QString value = wordFor(stored);
    // Keys are looked up later and must stay as they are. A single space has to leave here too,
    // since simplified() would make it empty.
    if (value.startsWith("txt") || value == " ") return value;
    bool isNumber = false;
    const int number = value.toInt(&isNumber);
    const InterfaceLanguage& language = InterfaceLanguage::shared();
    // "1200" is written as a number. "12.5" is no whole number, so it goes through ownOrder like a
    // name.
    return isNumber ? language.number(number) : language.ownOrder(value.simplified());
}

}  // namespace

QString MessagesScreen::word(const QString& key) const { return InterfaceLanguage::shared().word(key); }

QString MessagesScreen::nameOf(const QString& sender) const {
    const QString name = wordFor(sender);
    return name.startsWith("txt") ? word(name) : name;
}

MessageLine MessagesScreen::lineOf(const MessageItem& message) const {
    const QString first = wordFor(message.Valor1);
    // Only a first value that begins with a letter and is no key counts as a name. With "125" or
    // "txtManager" the line has no `about`.
    const bool isName = !first.isEmpty() && first[0].isLetter() && !first.startsWith("txt");
    return {.code = message.MessageCode,
            .kind = message.Title,
            .title = word(message.Title),
            .sender = nameOf(message.Sender),
            .about = isName ? InterfaceLanguage::shared().ownOrder(first) : QString(),
            .date = message.Date,
            .isRead = message.Leido == 1};
}

void MessagesScreen::OpenMessages() {
    if (manager->currentWindow != 0) return;
    manager->ChangeWindow(window());
    // Clears what was open before, which would otherwise stay on the page if the inbox is empty.
    showNone();
    GetMessages(false);
}

void MessagesScreen::OpenSeasonReview() {
    if (manager->currentWindow != 0) return;
    manager->ChangeWindow(window());
    showNone();
    // Passing true keeps the first message from being opened, and so from being marked as read,
    // before the review is looked for. Without a review in the list, no message is open.
    GetMessages(true);
    for (const MessageLine& line : messages_.list()) {
        if (line.kind == seasonReview) return show(line.code);
    }
}

void MessagesScreen::GetMessages(bool internalCall) {
    QList<MessageLine> lines;
    for (const MessageItem& message :
         manager->sqLite->ObtenerMensajes(manager->db()).mid(0, listedMessages)) {
        lines.append(lineOf(message));
    }
    messages_.set(lines);
    if (!internalCall && !lines.isEmpty()) show(lines[0].code);
    emit selected();  // its place in the list may be another one
}

void MessagesScreen::GetMessageBody(int code) { code == selectedMsg ? showNone() : show(code); }

void MessagesScreen::show(int code) {
    SQLiteControl& data = *manager->sqLite;
    const MessageItem message = data.ObtenerMensaje(manager->db(), code);
    const QStringList values = {message.Valor1, message.Valor2, message.Valor3, message.Valor4,
                                message.Valor5};
    QStringList texts;
    for (const QString& value : values) texts.append(inOwnWriting(value));
    Log::write(message.Title);
    // Set before the list may be filled again below, because chosen() finds the place by this
    // code.
    selectedMsg = code;
    shown_ = lineOf(message);
    body_ = messageText(word(message.Description), texts, [this](const QString& key) {
                return word(key);
            }).trimmed();  // the first line may have been dropped
    // The values as stored, not as written for the player in `texts`.
    campResult_ = message.Title == campOver ? values : QStringList();
    // Fills the list again so that it shows the message as read. With false it would open the
    // first message instead of this one.
    if (!shown_.isRead && data.LeerMensaje(manager->db(), code)) GetMessages(true);
    emit selected();
}

void MessagesScreen::showNone() {
    selectedMsg = 0;
    shown_ = {};
    body_.clear();
    campResult_.clear();
    emit selected();
}

// The third line gives 2. A message that is no longer among the listed ones gives −1, though its
// text may still be shown.
int MessagesScreen::chosen() const {
    const QList<MessageLine>& lines = messages_.list();
    const auto open = [&](const MessageLine& line) { return line.code == selectedMsg; };
    const auto found = std::find_if(lines.begin(), lines.end(), open);
    return found == lines.end() ? -1 : static_cast<int>(found - lines.begin());
}

void MessagesScreen::CloseMessages() {
    manager->ChangeWindow(0);
    // The home page is refreshed after the return to it.
    manager->refreshHome();
}

#include "moc_messages_screen.cpp"
