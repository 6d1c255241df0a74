#pragma once

#include "avatar/players/LocalAvatar.h"
#include "core/states/MapConfiguration.h"
#include "hud/states/HUDStateController.h"
#include "journeys/Journey.h"
#include "match/ScriptedRoom.h"
#include "ui/views/UIViewManager.h"

/// Plays matches on a shipped map and with the whole HUD, in a room whose server is the test.
class ScriptedMatch : public Journey
{
protected:
    static constexpr uint8_t ME = ScriptedRoom::ME;

    void SetUp() override
    {
        Begin();
#define EVENT(Raise, Handler, Record) UIEventManager::Raise.Add([this](const auto&) { m_Raised.push_back(#Raise); });
        UI_EVENTS(EVENT)
#undef EVENT
    }

    /// Enters a new room and loads its map; nobody has joined yet.
    void Load(GameMode mode, RoomType type = RoomType::Matchmaking, const std::string& map = "harbour")
    {
        m_Room.emplace(mode, type);
        UIViewManager::CloseAll();
        GameManager::Instance()->LoadLevel(map, {}, true);
        Until("the map", [] { return !GameManager::Instance()->IsLoadingLevel(); });
        Match().ResetMap();
    }

    /// The same, and begins to play with one player of each of these teams, numbered from the local one.
    void StartMatch(GameMode mode, const std::vector<TeamID>& teams, RoomType type = RoomType::Matchmaking)
    {
        Load(mode, type);
        for (uint8_t number = ME; const auto team : teams)
            m_Room->Join(number++, team);
        m_Room->WarmUp();
        for (uint8_t number = ME; const auto team : teams)
            Spawn(number++, team);
        m_Room->Play(mode);
        Play(0.2);
        m_Raised.clear();
    }

    /// Lets a player come to life at the map's spawn point, or some steps ahead of it.
    void Spawn(uint8_t number, TeamID team = TeamID::None) const
    {
        const auto& place = *Match().Map->SinglePlayerSpawnPoint;
        m_Room->Spawn(number, place.PointToWorld({0, 0, 1.5f * static_cast<float>(number - ME)}), team);
    }

    static MultiplayerGameState& Match()
    {
        return *MultiplayerGameState::Current();
    }
    static BaseAvatar& Avatar(uint8_t number)
    {
        return *Match().FindAvatar(number);
    }
    static HUDState Hud()
    {
        return HUDStateController::Instance()->CurrentState();
    }

    /// Whether the views have heard of an event since it was last asked for.
    bool WasRaised(const std::string& event)
    {
        return std::erase(m_Raised, event) > 0;
    }

    /// The errors that the log has got since the last call; they are expected.
    Texts TakeErrors()
    {
        const auto isError = [](const LogMessage& message) { return message.Type == LogType::Error; };
        Texts errors;
        for (const auto& message : m_Log)
            if (isError(message))
                errors.push_back(message.Text);
        std::erase_if(m_Log, isError);
        return errors;
    }

    std::optional<ScriptedRoom> m_Room;

private:
    Texts m_Raised;
};
