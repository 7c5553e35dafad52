#pragma once

class Engine;
class QObject;

// The sign-in on a career's home page
QObject* sampleLeagueEntrance(Engine& engine);  ///< at headquarters
QObject* sampleLeagueInvitation(Engine& engine);
QObject* sampleLeagueForm(Engine& engine);
QObject* sampleLeagueStanding(Engine& engine);
QObject* sampleLeagueCalled(Engine& engine);   ///< to the start of a race
QObject* sampleLeagueChanged(Engine& engine);  ///< in a career whose world isn't the original one

// The lobby
QObject* sampleLobbyRaces(Engine& engine);
QObject* sampleLobbyRiders(Engine& engine);
QObject* sampleLobbyOwnRace(Engine& engine);
QObject* sampleLobbyRefused(Engine& engine);
QObject* sampleLobbyTeam(Engine& engine);
QObject* sampleLobbyNames(Engine& engine);
QObject* sampleLobbyPlayer(Engine& engine);
QObject* sampleLobbySearch(Engine& engine);
QObject* sampleLobbyClan(Engine& engine);
QObject* sampleLobbyNoClan(Engine& engine);
QObject* sampleLobbyOtherClan(Engine& engine);
QObject* sampleLobbyNewClan(Engine& engine);
QObject* sampleLobbyNoVideos(Engine& engine);
QObject* sampleLobbyClosed(Engine& engine);
QObject* sampleLobbyTooOld(Engine& engine);
QObject* sampleLobbySilent(Engine& engine);
