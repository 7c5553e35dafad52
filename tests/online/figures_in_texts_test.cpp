/*
 * Compares the figures that the game's texts mention with the constants that its rules use. A map
 * ties keys of the word table to their constants. The test reads the table once, gathers the
 * numbers in each text whose key is in the map and looks for the expected ones, then checks how
 * often each key turned up.
 */
#include "career_change.h"
#include "home_notice.h"
#include "league_records.h"
#include "race_standings.h"
#include "rider_editor.h"
#include "scout_journey.h"
#include "season_growth.h"
#include "staff_hiring.h"
#include "transfer_market.h"

#include <QFile>
#include <QRegularExpression>
#include <QXmlStreamReader>

#include <gtest/gtest.h>

#include <set>

namespace {

/// Texts that name a price or a limit. Whoever changes one finds them here.
const std::map<QString, QList<int>> figures = {
    {"txtSquadFull", {squadLimit}},
    {"txtNextSquadFull", {squadLimit}},
    {"txtYouthSquadFull", {squadLimit}},
    {"txtNoReserveText", {squadLimit}},
    {"txtTwentyRiders", {RiderEditor::leastSquad}},
    {"txtHelpDayText3", {CareerChange::lastDay}},
    {"txtHelpDayText4", {mostDaysInTheRed}},
    {"txtInRedTooLong", {mostDaysInTheRed}},
    {"txtInRedSoonText", {mostDaysInTheRed}},
    {"txtSendScout", {scoutJourneyDays}},
    {"txtTalksFromDay50", {lastSeasonTalks}},
    {"txtJoinsFromDay50", {lastSeasonTalks}},
    {"txtLastSeasonsUntilDay50", {lastSeasonTalks}},
    {"txtRidersFade", {declineBegins}},
    {"txtFifteenMoreDays", {renewalDays}},
    {"txtNoYoungRiders", {oldestYoungRider + 1}},
    {"txtNeedTokens", {LeagueRules::videoTokens}},
    {"txtLeagueTokensText", {LeagueRules::videoTokens, LeagueRules::joinPrice}},
};

TEST(TextFigures, AreThoseOfTheRulesInEveryLanguage) {
    QFile table(":/words.xml");
    ASSERT_TRUE(table.open(QIODevice::ReadOnly));
    std::map<QString, int> found;
    for (QXmlStreamReader words(&table); !words.atEnd(); words.readNext()) {
        const QString key = words.attributes().value("Key").toString();
        const auto expected = figures.find(key);
        // End tags come by here as well; only start tags may count, or the totals below would be
        // wrong.
        if (!words.isStartElement() || expected == figures.end()) continue;
        ++found[key];
        const QString text = words.attributes().value("Word").toString();
        std::set<int> named;
        static const QRegularExpression number("[0-9]+");
        // A run of digits is one number, so "50 of 100" gives 50 and 100. Only the digits 0 to 9
        // are matched, in every language.
        for (auto match = number.globalMatch(text); match.hasNext();)
            named.insert(match.next().captured().toInt());
        // Other numbers in the text do no harm; only a missing one fails.
        for (const int figure : expected->second) {
            EXPECT_TRUE(named.contains(figure)) << qPrintable(
                words.name().toString() + ' ' + key + " lacks " + QString::number(figure) + ": " + text);
        }
    }
    // A key that never turned up counts 0 here and fails, so a misspelt key in the map is noticed.
    // The 18 has to change when the table gets another language.
    for (const auto& [key, values] : figures) EXPECT_EQ(found[key], 18) << qPrintable(key);
}

}  // namespace
