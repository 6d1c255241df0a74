#include "journeys/RoughJourney.h"

#include "engine/render/Screen.h"
#include "net/client/GameServerManager.h"

static constexpr const char* WAYS_OUT[] = {"Buttons/Ok",      "Buttons/Done", "Quit",
                                           "global.continue", "global.ok",    "global.cancel",
                                           "Head/Close",      "Head/Back",    "mainmenu.party.leave",
                                           "Bar/Previous",    "Pause"};
static constexpr double THOUGHT = 0.6; // seconds between two attempts

static RoomServiceSettings WithFaultyNetwork(RoomServiceSettings settings)
{
    settings.HasFaultyNetwork = true;
    return settings;
}

RoughJourney::RoughJourney() : m_Rooms(WithFaultyNetwork(RoomSettingsFor(m_Services->Web())))
{
    const auto lines = [](const RoomService& rooms) {
        return Format("{0}\n  PingPort: {1}\n", rooms.NameServerAddress(), rooms.EchoPort());
    };
    m_Settings = ReplaceAll(m_Settings, lines(m_Services->Rooms()), lines(m_Rooms));
}

bool RoughJourney::IsHome()
{
    return ShowsMenu() && !HasPopup() && ScreenReader::PlaceToTouch("mainmenu.training") &&
           !GameServerManager::FindClient()->CurrentRoom();
}

void RoughJourney::TryWayOut(int attempt)
{
    const auto tap = [&](glm::vec2 place) { Swipe(place, place, 0); };
    for (const auto* way : WAYS_OUT)
        if (const auto place = ScreenReader::PlaceToTouch(way); place && attempt % 5 < 3)
            return tap(*place);
    attempt % 2 ? Hold(Key::Escape, 0) : tap(Screen::Size / 2.0f);
}

void RoughJourney::FindWayHome()
{
    constexpr int MOST_ATTEMPTS = 150;
    InputFeed::CancelAll();
    for (int attempt = 0; attempt < MOST_ATTEMPTS && !IsHome(); ++attempt)
    {
        TryWayOut(attempt);
        Play(THOUGHT);
    }
    Until("the way home", IsHome, 0);
}
