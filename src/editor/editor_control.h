#pragma once

#include "db_system_control.h"
#include "face_editor.h"
#include "rider_editor.h"
#include "slot_rows.h"
#include "team_editor.h"

#include <QtQml/qqmlregistration.h>

class SQLiteControl;

/// The player's game worlds: begins and opens them, saves the one that is being changed, and deletes them.
///
/// All changes go to a working copy, which is on disk at every moment; its world changes only when it is
/// saved. A copy that a closed window left is there again next time, and the form that was open in it.
class EditorControl : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(int currentWindow MEMBER currentWindow NOTIFY windowChanged)
    Q_PROPERTY(QAbstractListModel* worlds READ worlds CONSTANT)
    Q_PROPERTY(TeamEditor* teams READ teams CONSTANT)
    Q_PROPERTY(RiderEditor* rider READ rider CONSTANT)
    Q_PROPERTY(FaceEditor* face READ face CONSTANT)
    Q_PROPERTY(DBSystemControl* sharing MEMBER sharing CONSTANT)
    Q_PROPERTY(bool isWomens READ isWomens NOTIFY windowChanged)
    Q_PROPERTY(QString worldName READ worldName NOTIFY windowChanged)
    Q_PROPERTY(QString doomedWorld READ doomedWorld NOTIFY doomed)
    Q_PROPERTY(bool isDoomedWomens READ isDoomedWomens NOTIFY doomed)
    Q_PROPERTY(Panel* popUpDelete READ deletePanel CONSTANT)
    Q_PROPERTY(Panel* popUpLock READ lockPanel CONSTANT)
    Q_PROPERTY(Panel* leaving READ leavingPanel CONSTANT)
    Q_PROPERTY(Panel* leavingOut READ leavingOutPanel CONSTANT)
    Q_PROPERTY(Panel* replacing READ replacingPanel CONSTANT)
    Q_PROPERTY(Panel* unfinished READ unfinishedPanel CONSTANT)
    Q_PROPERTY(Panel* failure READ failurePanel CONSTANT)
    Q_PROPERTY(QString failureText READ failureText NOTIFY failed)
public:
    enum Window {
        WorldsWindow,
        KindWindow,
        TeamsWindow,
        SquadWindow,
        RiderWindow,
        TeamWindow,
        KitWindow,
        FaceWindow,
        SharedWindow = 12,
    };
    Q_ENUM(Window)

    SQLiteControl* sqLite = nullptr;
    DBSystemControl* sharing = nullptr;
    QList<DBDataItem> dbData;
    int sex = -1;  ///< of the open world: 0 men's, 1 women's; −1 before there is one
    int currentWindow = WorldsWindow;
    int currentSlot = 0;  ///< code of the world that is begun or changed

    void wake() override;
    void start() override;
    void disabled() override;

    Q_INVOKABLE void Back();
    void ActivateTitle(int window);

    // Worlds

    Q_INVOKABLE void SelectDBType(int slot);  ///< what an empty place shall hold
    Q_INVOKABLE void EditMenNew();
    Q_INVOKABLE void EditWomenNew();
    Q_INVOKABLE void EditExistingDB(int slot);
    Q_INVOKABLE void continueUnfinished();
    Q_INVOKABLE void SaveExit();
    Q_INVOKABLE void DeleteDB(int slot);
    Q_INVOKABLE void CancelDelete();
    Q_INVOKABLE void ConfirmarBorradoCustom();

    // What the pages need

    const QString& db() const;           ///< the working copy
    QString customPath(int slot) const;  ///< a world's file
    /// The working copy is no longer what was last saved.
    void noteChange();
    /// Does it, or asks first whether it may if that loses something.
    void leave(bool losesChanges, std::function<void()> go, int world = 0);
    /// Does it, or asks first whether it may if the world has changes that aren't saved: they stay out.
    void leaveOut(int slot, std::function<void()> go);
    /// Does it, or asks first whether the world that has the place may go.
    void replace(std::function<void()> go);
    Q_INVOKABLE void agree();  ///< to the question
    /// Tells that something can't be done. `text` is a word's key.
    void tell(const QString& text, const QString& reason);

    QAbstractListModel* worlds() { return &worlds_; }
    TeamEditor* teams() { return &teams_; }
    RiderEditor* rider() { return &rider_; }
    FaceEditor* face() { return &face_; }
    bool isWomens() const { return sex == 1; }
    bool isDoomedWomens() const { return worldAt(doomedSlot_).isWomens; }
    /// Of the open world; empty if the player began it himself.
    QString worldName() const { return isNew_ ? QString() : worldAt(currentSlot).name; }
    QString doomedWorld() const;  ///< what the one is called that the player is asked about; empty if none
    Panel* deletePanel() { return &popUpDelete_; }
    Panel* lockPanel() { return &popUpLock_; }
    Panel* leavingPanel() { return &leaving_; }
    Panel* leavingOutPanel() { return &leavingOut_; }
    Panel* replacingPanel() { return &replacing_; }
    Panel* unfinishedPanel() { return &unfinished_; }
    Panel* failurePanel() { return &failure_; }
    const QString& failureText() const { return failureText_; }

signals:
    void windowChanged();
    void doomed();
    void failed();

private:
    void readCatalogue();
    void sortOutUnsaved(int unsaved);
    bool isTaken(int slot) const;
    BaseRow worldAt(int slot) const;
    void leaveWorld(std::function<void()> go);
    void open(bool isNew, std::function<void()> makeCopy);
    Task prepare(std::function<void()> makeCopy);
    void create(int sexOfTemplate);
    void save();
    void dropCopy();
    void keepForm();
    void openKeptForm();
    void ask(Panel& question, int slot);

    Rows<BaseRow> worlds_;
    Guarded<TeamEditor> teams_{*this};
    Guarded<RiderEditor> rider_{*this};
    Guarded<FaceEditor> face_{*this};
    Panel popUpDelete_{*this};
    Panel popUpLock_{*this};
    Panel leaving_{*this};
    Panel leavingOut_{*this};
    Panel replacing_{*this};
    Panel unfinished_{*this};
    Panel failure_{*this};
    QString failureText_;
    std::function<void()> go_;  // what the player was asked about
    int doomedSlot_ = 0;        // the world that the question is about, negative if it is a new one
    bool isNew_ = false;        // the copy isn't one of the world that has its place
    bool isChanged_ = false;
    bool isBusy_ = false;
    bool isCopyLost_ = false;  ///< the changes that aren't saved can't be opened
};
