/*
 * Holds what the screens for browsing, rating and sharing worlds show, and offers it to QML as
 * properties and invokable methods. All shared worlds lie in DBList; page_ is the model of rows on
 * show, and chosen counts within that model, not within DBList. Panels, texts and models are
 * members whose addresses go out through CONSTANT properties, so they live exactly as long as the
 * component. Plain members announce nothing when C++ code assigns them: whoever changes one has to
 * emit the signal named in its Q_PROPERTY, or QML keeps the old value.
 */
#pragma once

#include "controls.h"
#include "engine.h"
#include "league_query.h"
#include "panel.h"
#include "rows.h"
#include "save_records.h"
#include "shared_world_row.h"
#include "sharing_accounts.h"
#include "web.h"

#include <QtQml/qqmlregistration.h>

class EditorControl;

/// Shares the player's worlds with others through the league's service, and fetches and rates theirs.
class DBSystemControl : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the editor's")
    // The list of all shared worlds
    Q_PROPERTY(ListState listState MEMBER listState NOTIFY listChanged)
    Q_PROPERTY(QAbstractListModel* page READ page CONSTANT)
    Q_PROPERTY(int currentPage MEMBER currentPage NOTIFY listChanged)
    Q_PROPERTY(int pages READ pages NOTIFY listChanged)
    Q_PROPERTY(int chosen MEMBER chosen NOTIFY listChanged)
    Q_PROPERTY(SharedWorldRow world READ world NOTIFY listChanged)
    Q_PROPERTY(Panel* copying READ copyingPanel CONSTANT)
    Q_PROPERTY(Panel* created READ createdPanel CONSTANT)
    Q_PROPERTY(double progress MEMBER progress_ NOTIFY progressed)
    // Rating
    Q_PROPERTY(Panel* ratePanel READ ratePanel CONSTANT)
    Q_PROPERTY(QString ratedWorld READ ratedWorld NOTIFY asked)
    Q_PROPERTY(QString ratedOwner READ ratedOwner NOTIFY asked)
    // Sharing
    Q_PROPERTY(Panel* ownerPanel READ ownerPanel CONSTANT)
    Q_PROPERTY(TextValue* ownerName READ ownerName CONSTANT)
    Q_PROPERTY(bool isOwnerWrong MEMBER isOwnerWrong_ NOTIFY asked)
    Q_PROPERTY(Panel* dataPanel READ dataPanel CONSTANT)
    Q_PROPERTY(TextValue* worldName READ worldName CONSTANT)
    Q_PROPERTY(TextValue* worldText READ worldText CONSTANT)
    Q_PROPERTY(bool isNameWrong MEMBER isNameWrong_ NOTIFY asked)
    Q_PROPERTY(bool isTextWrong MEMBER isTextWrong_ NOTIFY asked)
    Q_PROPERTY(Panel* asking READ askingPanel CONSTANT)
    Q_PROPERTY(Panel* myDbsPanel READ myDbsPanel CONSTANT)
    Q_PROPERTY(Panel* sameName READ sameNamePanel CONSTANT)
    Q_PROPERTY(int namesake MEMBER namesake_ NOTIFY asked)
    Q_PROPERTY(QAbstractListModel* myWorlds READ myWorlds CONSTANT)
    Q_PROPERTY(Panel* uploadingLock READ uploadingPanel CONSTANT)
    Q_PROPERTY(Panel* uploaded READ uploadedPanel CONSTANT)
    Q_PROPERTY(Panel* rated READ ratedPanel CONSTANT)
    Q_PROPERTY(QString uploadFault MEMBER uploadFault_ NOTIFY asked)
public:
    using DBData = SharedWorld;
    using DBDataList = QList<DBData>;
    using DBUserData = SharingAccount;

    // The list starts as Loading, so that a DBList that is still empty can be told from a league
    // without worlds.
    enum ListState { Loading, Listed, NoAnswer };
    Q_ENUM(ListState)

    static constexpr int pageSize = 50;  ///< worlds

    EditorControl* editorcontrol = nullptr;
    QString onlinePath;  ///< of the service; empty until it is asked for the first time
    DBUserData myUser;   ///< number 0: none in this league yet
    DBDataList myDbs;
    DBDataList DBList;  ///< all shared worlds, in the order in which they are shown
    ListState listState = Loading;
    int currentPage = 0;
    // Negative means that no world is chosen. The row only fits the present content of page_:
    // after a refill the same number stands for another world.
    int chosen = -1;  ///< row of the page
    QString owner;    ///< under which the player shares
    int Slot = 0;     ///< of the world that is shared
    int RateSlot = 0;

    void wake() override;
    void start() override;
    // Component calls this on switching off and also from destroy(), but only if the component is
    // already awake.
    void disabled() override;

    // Other players' worlds

    Q_INVOKABLE void OpenDataBaseSelector();
    // A page has pageSize worlds, 50, whatever the number in this name and the next.
    Q_INVOKABLE void Next80();
    Q_INVOKABLE void Prev80();
    Q_INVOKABLE void SelectDataBaseFromList(int row);
    Q_INVOKABLE void DownloadDB(int code);
    Q_INVOKABLE void LoadScene1();  ///< the editor afresh
    Q_INVOKABLE void OpenRate(int slot);
    Q_INVOKABLE void Rate(int stars);

    // The player's own

    Q_INVOKABLE void TryUploadingDB(int slot);
    void OpenGetOwnerName();
    Q_INVOKABLE void SetOwnerName();
    Q_INVOKABLE void CancelGetOwnerName();
    Q_INVOKABLE void NameDB();
    Q_INVOKABLE void AceptarNombreYDef();
    Q_INVOKABLE void CancelNombreYDef();
    void FillMyDbs();
    Q_INVOKABLE void ReplaceDB(int id);  ///< shares the world in the place of this one; 0: as a new one
    // Without Q_INVOKABLE, so QML can't call it, unlike ReplaceDB().
    void UpdateDB(const QString& name, const QString& description, int id);
    Q_INVOKABLE void CloseMyDbs();
    Q_INVOKABLE void CloseUplodingLock();

    QAbstractListModel* page() { return &page_; }
    // Rounds up: 50 worlds give 99 / 50 = 1 page, 51 give 100 / 50 = 2. An empty list would give 0
    // and is raised to 1, so there is a page to show even then.
    int pages() const { return std::max(1, static_cast<int>((DBList.size() + pageSize - 1) / pageSize)); }
    // Without a choice QML gets a default row with id 0 rather than nothing. A chosen of 0 or more
    // goes to page_ as it is and has to be one of its rows.
    SharedWorldRow world() const { return chosen < 0 ? SharedWorldRow{} : page_.at(chosen); }
    QString ratedWorld() const;
    QString ratedOwner() const;
    QAbstractListModel* myWorlds() { return &myWorlds_; }
    TextValue* ownerName() { return &ownerName_; }
    TextValue* worldName() { return &worldName_; }
    TextValue* worldText() { return &worldText_; }
    Panel* copyingPanel() { return &LockCopyingPanel_; }
    Panel* createdPanel() { return &DBCreatedPanel_; }
    Panel* ratePanel() { return &RatePanel_; }
    Panel* ownerPanel() { return &DBOwnerTween_; }
    Panel* dataPanel() { return &DBDataPanel_; }
    Panel* askingPanel() { return &asking_; }
    Panel* myDbsPanel() { return &myDbsTween_; }
    Panel* sameNamePanel() { return &sameName_; }
    Panel* uploadingPanel() { return &uploadingLock_; }
    Panel* uploadedPanel() { return &uploaded_; }
    Panel* ratedPanel() { return &rated_; }

signals:
    // Stands for several properties at once. Assign all of them first and emit last, since
    // directly connected receivers read them during the emit.
    void listChanged();
    // Apart from listChanged(), so that a step of progress doesn't make QML read the list's
    // properties again.
    void progressed();
    void asked();

private:
    // Made anew for each use. It holds just a reference to the preferences, where the accounts
    // really are, so nothing is lost with the object.
    SharingAccounts accounts() { return SharingAccounts(engine().preferences()); }
    Task enterLeague();
    // These tasks take records, texts and the file by value: what they work with doesn't hang on
    // the caller's variables, nor on later changes to myUser or the lists.
    Task GetMyData(DBUserData own);
    Task GetMyDbs(DBUserData own);
    Task GetDataBasesInfoFromServer();
    Task DownloadDBCo(DBData world);
    Task RateDBCo(int stars, DBDataItem world);
    Task UpdateDBCo(QString name, QString description, int id, QByteArray file);

    Task beginSharing();
    Task findService();
    // The answer comes back through a pointer, so the caller's object has to outlive the task.
    Task ask(LeagueQuery query, LeagueAnswer* answer);
    TaskWait followed(std::shared_ptr<WebRequest> request);
    DBDataItem catalogueRow(int slot) const;
    void LoadCurrent();
    void turnTo(int page);
    void endUpload(const QString& fault);
    bool askAboutNamesake(int replaced);
    void keepTexts();
    void liftWarnings();

    Rows<SharedWorldRow> page_;
    Rows<SharedWorldRow> myWorlds_;
    TextValue ownerName_, worldName_, worldText_;
    // Pairs each typed text with a name, so that one loop can treat all three alike. The pointers
    // lead to members of this same object; another text needs the array's size raised, too.
    const std::array<std::pair<QString, TextValue*>, 3> typed_{
        {{"ShareOwner", &ownerName_}, {"ShareName", &worldName_}, {"ShareText", &worldText_}}};
    Panel LockCopyingPanel_{*this};
    Panel DBCreatedPanel_{*this};
    Panel RatePanel_{*this};
    Panel DBOwnerTween_{*this};
    Panel DBDataPanel_{*this};
    Panel asking_{*this};
    Panel myDbsTween_{*this};
    Panel sameName_{*this};
    Panel uploadingLock_{*this};
    Panel uploaded_{*this};
    Panel rated_{*this};
    // Optional because a league's name may itself be an empty string: only the missing value means
    // that none has answered yet.
    std::optional<QString> league_;  ///< that has told who the player is there
    bool isEntering_ = false;
    // Owns nothing: it must point to text that stays, such as a literal. Null means that there is
    // no reason to tell.
    const char* silence_ = nullptr;  ///< why it hasn't: a text's key
    int namesake_ = 0;               ///< the world that the player shares already under the new one's name
    double progress_ = 0;
    QString uploadFault_;  ///< key of what went wrong; empty if nothing did
    bool isOwnerWrong_ = false;
    bool isNameWrong_ = false;
    bool isTextWrong_ = false;
};
