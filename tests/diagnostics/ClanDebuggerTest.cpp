#include "engine/gui/GuiRecorder.h"
#include "engine/scene/Template.h"
#include "social/SocialFixture.h"
#include "ui/modals/RaycastBlockerUIViewController.h"

class ClanDebuggerTest : public SocialFixture
{
protected:
    void Place()
    {
        Resources::Load<Template>("diagnostics/ClanDebugger")->Instantiate();
        RunFrames(2);
    }

    static auto Count(std::string_view piece)
    {
        return std::ranges::count_if(GuiRecorder::Texts(), [&](auto& text) { return text.find(piece) != text.npos; });
    }

    static bool CanUse(std::string_view button) { return GuiRecorder::Find(button).IsEnabled; }

    static void Press(std::string_view button, std::string_view after = {})
    {
        GuiRecorder::Press(button, after);
        RunFrames(2);
    }

    /// Waits until a text shows and the window isn't busy.
    void Read(const std::string& piece)
    {
        Until(piece, [&] { return Count(piece) > 0 && CanUse(Count("Search") ? "Search" : "Refresh"); });
    }

    /// Lets another player ask to join the clan.
    void Apply(OtherPlayer& other)
    {
        const auto id = Clans().CurrentClan()->Id;
        other.Post("/clans/" + id + "/join");
        ListenToClan(other, id);
        for (const auto* channel : {"clan_action", "clan_chat"})
            other.Publish(channel + id, ClanRequestMessage{other.Id, other.Name});
        Read("wants to join");
        Read("Pending");
    }
};

TEST_F(ClanDebuggerTest, AClanIsFoundedManagedAndLeft)
{
    Place();
    EXPECT_EQ(Count("Clan Manager (Clan:N/A)"), 1);
    EXPECT_TRUE(RaycastBlockerUIViewController::Instance()->IsViewEnabled());
    Tolerate("You must be Level 5");
    Press("Create");
    EXPECT_TRUE(CanUse("Create")); // a refusal that comes at once ends the wait too

    GameDataManager::Profile()->Level = ClanManager::FOUNDING_LEVEL;
    GameDataManager::Player->IsRegistered = true;
    GuiRecorder::Slide("Medal Limit:", 0.9f);
    Press("InviteOnly");
    Photograph("founding");
    Press("Create");
    Read("Eye of the Lager, Medals Req:0, Max Members:50, CanChat:True");

    Press("Edit");
    EXPECT_FALSE(CanUse("Leave"));
    Press("Save Changes"); // there are none, and so no event
    EXPECT_TRUE(CanUse("Refresh"));
    Press("Edit");
    GuiRecorder::Type("Motto", "Onwards");
    Press("Save Changes");
    Read("Onwards, Medals Req:0");
    EXPECT_EQ(Count("Type:InviteOnly"), 1);

    Apply(AddPlayer("Astrid"));
    EXPECT_EQ(Count("Accept"), 2); // among the members, and in the chat
    GuiRecorder::Type("Clan Chat History", "Welcome");
    Press("Send");
    Read(": Welcome");
    Photograph("clan");
    Press("Accept", "Clan Chat History");
    Read("was accepted into the clan");
    EXPECT_EQ(Count("Pending"), 0);

    Reply("/clans/myclan", "broken");
    Tolerate("clan");
    Press("Refresh");
    EXPECT_TRUE(!CanUse("Refresh") && CanUse("Leave") && CanUse("Send"));
    Read("Clan Members:2");
    Press("Leave");
    Read("You are not a member of a Clan.");
    Press("Close");
    EXPECT_EQ(Count("Clan Manager"), 0);
    EXPECT_FALSE(RaycastBlockerUIViewController::Instance()->IsViewEnabled());
}

TEST_F(ClanDebuggerTest, WhatCanBeDoneDependsOnTheClansTypeAndTheOwnRole)
{
    auto& astrid = AddPlayer("Astrid");
    const auto id = FoundClan(astrid, "Wolves", ClanInviteType::InviteOnly);
    Place();
    EXPECT_EQ(Count("No clans found."), 1);
    Reply("/clans/search", WriteWebJson(Models::ClanSearchResult{{
                                            std::make_shared<Models::ApiClan>("a", "Bears", "", 0, "closed"),
                                            std::make_shared<Models::ApiClan>("b", "Elks", "", 0, "open"),
                                            std::make_shared<Models::ApiClan>(id, "Wolves", "", 0, "InviteOnly"),
                                        }},
                                        RECORD_KEYS));
    Press("Search");
    Read("Name:Bears");
    EXPECT_EQ(std::pair(Count("Join Clan"), Count("Request")), std::pair(1L, 1L));

    Press("Request");
    Read("Your Role:Pending");
    EXPECT_FALSE(CanUse("Send") || Count("Accept") > 0);
    Press("Cancel");
    Read("Name:Wolves");

    Press("Request");
    Read("Your Role:Pending");
    Settle(astrid);
    astrid.Post("/clans/" + id + "/accept", {{"accepted_player_id", Me()}});
    astrid.Publish("clan_action" + id, ClanResponseMessage{astrid.Id, Me(), "Me", true});
    Read("CanChat:True");
    Apply(AddPlayer("Bjorn"));
    EXPECT_EQ(Count("Accept"), 1); // the chat offers it only to officers
    Press("Accept");
    Read("Pending"); // the service has refused, and the window goes on
}
