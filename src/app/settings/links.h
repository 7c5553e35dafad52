#pragma once

/// Where the game sends its players. Whoever publishes it fills in their own addresses.
namespace Links {

constexpr auto storeApp = "market://details?id=example.dossard";
constexpr auto storePage = "https://store.example/dossard";
constexpr auto sisterGame = "https://store.example/dossard-online";
constexpr auto support = "support@dossard.example";

}  // namespace Links
