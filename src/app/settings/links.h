#pragma once

/// Where the game sends its players. Whoever publishes it names their own addresses in these preferences; as
/// long as one is missing, the game offers nothing that would lead there.
namespace Links {

constexpr auto storeApp = "StoreApp";      ///< the game's page in the device's store, "market://…"
constexpr auto storePage = "StorePage";    ///< the same for a browser, "https://…"
constexpr auto sisterGame = "SisterGame";  ///< what players invite their friends to
constexpr auto support = "SupportMail";    ///< who reads reports of faults, and what players don't like

}  // namespace Links
