#include "staff_search.h"

#include "new_staff.h"
#include "staff_readers.h"

namespace {

constexpr int wanted = 3;  // employed and candidates together

/// How many candidates come for a kind of staff of which the club has `employed`.
int missingCandidates(StaffKind kind, int employed, int candidates) {
    const int missing = wanted - employed - candidates;
    if (missing <= 0) return 0;
    if (kind == StaffKind::trainer) return missing;
    return employed <= 1 ? 4 - 2 * employed : 0;
}

}  // namespace

void findStaff(Connection& connection) {
    const int level = connection.value("SELECT Level FROM Team WHERE Player = 1").toInt();
    for (const StaffKind kind : {StaffKind::trainer, StaffKind::physio, StaffKind::scout, StaffKind::doctor,
                                 StaffKind::psychologist}) {
        const QString count =
            QString("SELECT count(*) FROM %1 WHERE Jugador = ").arg(staffTable(kind)->table);
        const QString free = kind == StaffKind::trainer ? "0 AND Equipo = 0" : "0";  // or of another team
        const int employed = connection.value(count + "1").toInt();
        const int candidates = connection.value(count + free).toInt();
        for (int i = missingCandidates(kind, employed, candidates); i > 0; --i)
            makeStaff(connection, kind, level);
    }
}
