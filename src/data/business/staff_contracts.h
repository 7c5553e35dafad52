#pragma once

#include "database.h"
#include "staff_records.h"

// The work of the operations below, on an open database. Errors throw.

void countDownStaff(Connection& connection);  ///< those who are busy
void freeStaff(Connection& connection);
/// `type` and `task` say with what somebody is busy, as the staff tables have it.
void blockStaff(Connection& connection, StaffKind kind, int code, int days, int type, const SqlValue& task);
/// Those whose contract has just come to 0 take leave in the inbox, with this date.
void tellWhoLeavesStaff(Connection& connection, int day, int season);
/// Ends contracts that are counted in days, and tells of them.
void countDownStaffContracts(Connection& connection, int day, int season);

/// The staff's wages of a day where salaries are for a season: today's, or those after so many changes of
/// season, if nobody is hired or renewed.
int dailyStaffPay(Connection& connection, int seasonsAhead = 0);
/// Pays them, each night at headquarters.
void payStaff(Connection& connection);

/// Hiring, keeping busy and paying staff. A contract and its booking are stored together; writers tell
/// whether they were.
class StaffContracts : public virtual Database {
public:
    bool HireTrainer(const QString& db, int code, int days, int teamCode);
    bool HireMechanic(const QString& db, int code, int days);
    bool HirePhysio(const QString& db, int code, int days);
    bool RenewStaff(const QString& db, int code, StaffKind kind, int cost);  ///< for 15 days
    bool FireStaff(const QString& db, int code, StaffKind kind);

    /// `type` and `detail` say with what, as the staff tables have it.
    bool BloquearStaff(const QString& db, StaffKind kind, int code, int days, int type,
                       const QString& detail);
    bool StaffOcupado(const QString& db, StaffKind kind, int code);
    bool DesbloquearStaff(const QString& db);  ///< once a day
    void LiberarStaff(const QString& db);      ///< everybody, at once; throws

    /// Ends contracts, once a day. In the second management front end they last seasons, and stay.
    bool UpdateStaffContracts(const QString& db);
    void PagarStaff(const QString& db, bool hiring);  ///< throws
};
