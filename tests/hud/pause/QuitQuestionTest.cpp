#include "hud/HudFixture.h"
#include "social/party/PartyManager.h"

using QuitQuestionTest = HudFixture;

TEST_F(QuitQuestionTest, TheRoomSaysWhetherItCostsMedals)
{
    StartMatch(GameMode::Mayhem, {TeamID::None, TeamID::None}, RoomType::Party);
    PartyManager::Instance()->SendCreateParty({.HostId = GameDataManager::PlayerId, .IsPublic = true});
    Until("the party", [] { return PartyManager::HasParty(); });
    Play(0.5); // until the wait for it is closed
    Hold(Key::Escape, 0.1);
    for (const bool isOpenToAll : {true, false}) // whatever the party has changed its mind to since
    {
        m_Room->Room->IsVisible = isOpenToAll;
        Tap("hud.pause.quit");
        See(isOpenToAll ? "hud.abandon_message" : "hud.abandon_party_message");
        Play(0.5);
        Photograph(isOpenToAll ? "public" : "private");
        Tap("global.cancel");
        Play(0.5);
    }
}
