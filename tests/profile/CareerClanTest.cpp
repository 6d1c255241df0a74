#include "profile/career/CareerUIViewController.h"
#include "social/SocialFixture.h"

class CareerClanTest : public SocialFixture
{
protected:
    void OpenCareer(const std::string& playerId)
    {
        Until("the last career to close", [] { return !CareerUIViewController::Instance()->IsShown(); });
        CareerUIViewController::Instance()->SetPlayerId(playerId);
        CareerUIViewController::Instance()->Open();
        PlaceOf("window.career.view_clan");
    }

    /// What the career offers to do to the member whom it shows.
    static std::string Offers()
    {
        std::string offers;
        for (const std::string action : {"promote", "demote", "kick"})
            if (ScreenReader::PlaceToTouch("window.career." + action))
                offers += action + " ";
        return offers;
    }
};

TEST_F(CareerClanTest, ALeaderBefriendsPromotesDemotesAndKicksAndAtLastStepsDown)
{
    auto& astrid = AddPlayer("Astrid");
    auto& bjorn = AddPlayer("Bjorn");
    GameDataManager::Profile()->Level = ClanManager::FOUNDING_LEVEL;
    GameDataManager::Player->IsRegistered = true;
    Clans().CreateClan("Night Watch", "", 0, ClanInviteType::Open);
    Until("the clan's chat", [] { return Clans().IsChatEnabled(); });
    for (const auto& other : m_Others)
        other.Post("/clans/" + Clans().CurrentClan()->Id + "/join");

    OpenCareer(bjorn.Id);
    EXPECT_EQ(Offers(), "promote kick ");
    Tap("window.career.add_friend");
    Hear(bjorn, "FriendRequest");
    SeeNo("window.career.add_friend");
    m_Services->Web().Fail("/clans", 500);
    Tap("window.career.promote");
    Tap("global.ok");
    m_Services->Web().Fail("/clans", 0);
    Tap("window.career.kick");
    Tap("global.ok");
    Until("the kick", [&] { return !Clans().CurrentClan()->ClanMembers.Contains(bjorn.Id); });
    EXPECT_TRUE(Clans().CurrentClan()->ClanMembers.Contains(astrid.Id));

    const std::pair<std::string, std::string> steps[] = {
        {"member", "promote"}, {"officer", "demote"}, {"member", "promote"}, {"officer", "promote"}};
    for (const auto& [role, action] : steps)
    {
        OpenCareer(astrid.Id);
        See("clan.clan_" + role);
        Tap("window.career." + action);
    }
    OpenCareer(astrid.Id);
    EXPECT_EQ(Offers(), "promote demote kick ");
    Photograph("member");
    Tap("window.career.promote");
    Tap("global.ok");

    OpenCareer(astrid.Id);
    EXPECT_EQ(Clans().CurrentClan()->GetMemberRole(astrid.Id), ClanRole::Leader);
    EXPECT_EQ(Offers(), "");
    Tap("window.career.view_clan");
    See("window.clan_profile.button_leave");
}
