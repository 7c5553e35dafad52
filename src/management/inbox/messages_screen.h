#pragma once

#include "manager_screen.h"
#include "rows.h"

/// A message in the list.
struct MessageLine {
    Q_GADGET
    QML_VALUE_TYPE(messageLine)
    Q_PROPERTY(int code MEMBER code)
    Q_PROPERTY(QString kind MEMBER kind)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString sender MEMBER sender)
    Q_PROPERTY(QString about MEMBER about)
    Q_PROPERTY(QString date MEMBER date)
    Q_PROPERTY(bool isRead MEMBER isRead)
public:
    int code = 0;
    QString kind;  ///< the title's key
    QString title;
    QString sender;
    QString about;  ///< the race or the person in it; may be empty
    QString date;
    bool isRead = false;
    bool operator==(const MessageLine&) const = default;
};

/// The inbox: the newest messages, and the text of the one that is open.
class MessagesScreen : public ManagerScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(QAbstractListModel* messages READ messages CONSTANT)
    Q_PROPERTY(int chosen READ chosen NOTIFY selected)
    Q_PROPERTY(MessageLine shown MEMBER shown_ NOTIFY selected)
    Q_PROPERTY(QString body MEMBER body_ NOTIFY selected)
    Q_PROPERTY(QStringList campResult MEMBER campResult_ NOTIFY selected)
public:
    int selectedMsg = 0;  ///< the code of the open message, 0 for none

    Q_INVOKABLE void OpenMessages();
    Q_INVOKABLE void OpenSeasonReview();  ///< the messages, with the one on how the last season went
    /// Fills the list; unless `internalCall`, it opens the newest message too.
    void GetMessages(bool internalCall);
    /// Opens a message, or closes it if it is open.
    Q_INVOKABLE void GetMessageBody(int code);
    void CloseMessages();
    void Close(int) override { CloseMessages(); }

    QAbstractListModel* messages() { return &messages_; }
    int chosen() const;  ///< the place of the open message in the list, −1 for none

signals:
    void selected();

private:
    QString word(const QString& key) const;
    QString nameOf(const QString& sender) const;
    MessageLine lineOf(const MessageItem& message) const;
    void show(int code);
    void showNone();

    Rows<MessageLine> messages_;
    MessageLine shown_;
    QString body_;
    QStringList campResult_;  ///< the five values of a message that has a training camp's result
};
