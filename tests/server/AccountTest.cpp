#include "server/WebServerFixture.h"

class AccountTest : public WebServerFixture
{
protected:
    AccountTest()
    {
        Log::OnMessage.Add([this](const LogMessage& message) {
            EXPECT_EQ(message.Text.find('@'), message.Text.npos) << message.Text;
            if (const auto link = message.Text.find("/accounts/confirm/"); link != message.Text.npos)
                m_Link = message.Text.substr(link);
        });
    }

    std::string Claim(const std::string& email)
    {
        return Ask<Models::ApiAccountStatus>("/accounts/{own}/", {{"email", email}}).AccountStatus.value();
    }

    /// The link in the last mail; empty if none has come since it was last asked for.
    std::string TakeLink()
    {
        Log::DeliverWaiting();
        return std::exchange(m_Link, {});
    }

    /// Asks to be let in by an address, and goes on in that session; false if it's refused.
    bool Enter(const std::string& email)
    {
        const auto reply = Call("/accounts/check/?session_player_id={own}", {{"email", email}});
        if (reply.status == 200)
            m_Session = ReadWebJson<Models::PlayerSession>(reply.body, RECORD_KEYS).value();
        return reply.status == 200;
    }

    Models::Player Caller() { return Ask<Models::PlayerWithConfig>("/players/{own}/?include_config=false"); }

    const std::string m_Email = "runa@example.org";
    const std::string m_First = *m_Session.PlayerId;

private:
    std::string m_Link;
};

TEST_F(AccountTest, AGuestGetsAnAddressByItsNewestLinkWhichWorksOnce)
{
    EXPECT_EQ(Claim("runa@skarnfell.test"), "AccountEmailNotAllowed");
    EXPECT_EQ(TakeLink(), "");

    Claim("other@example.org");
    const auto old = TakeLink();
    EXPECT_EQ(Claim("Runa@Example.org"), "AccountLinked");
    const auto link = TakeLink();
    EXPECT_EQ(Send(old).status, 404);
    EXPECT_FALSE(Enter(m_Email));
    EXPECT_FALSE(Caller().IsRegistered);

    EXPECT_EQ(Send(link).status, 200);
    EXPECT_EQ(Send(link).status, 404);
    EXPECT_TRUE(Enter(m_Email));
    const auto player = Caller();
    EXPECT_EQ(std::tie(player.Id, player.Email, player.IsRegistered, player.SessionCount),
              std::tuple(m_First, m_Email, true, 2));
}

TEST_F(AccountTest, ALinkLetsOnlyWhoAskedForItIntoTheAccount)
{
    Claim(m_Email);
    Send(TakeLink());

    const auto thief = m_Session = LogIn();
    EXPECT_EQ(Claim(m_Email), "AccountFound");
    EXPECT_FALSE(Ask<bool>("/accounts/new", {{"email", m_Email}}));
    m_Session = LogIn();
    EXPECT_EQ(Claim(m_Email), "AccountFound");
    Send(TakeLink());

    const auto otherDevice = std::exchange(m_Session, thief);
    EXPECT_FALSE(Enter(m_Email));
    m_Session = otherDevice;
    EXPECT_TRUE(Enter(m_Email));
    EXPECT_EQ(LogIn(m_Session).PlayerId, m_First); // its key is good for the next start
    m_Session = otherDevice;
    EXPECT_FALSE(Enter(m_Email));
}

TEST_F(AccountTest, ASecondAddressGetsANewPlayer)
{
    Claim(m_Email);
    Send(TakeLink());

    const httplib::Params second{{"email", "wolf@example.org"}};
    EXPECT_FALSE(Ask<bool>("/accounts/new", second)); // nobody has claimed it
    EXPECT_EQ(Claim("wolf@example.org"), "AccountAlreadyLinked");
    EXPECT_EQ(TakeLink(), "");
    EXPECT_TRUE(Ask<bool>("/accounts/new", second));
    Send(TakeLink());
    EXPECT_TRUE(Enter("wolf@example.org"));
    EXPECT_NE(Caller().Id, m_First);
    EXPECT_EQ(Caller().SessionCount, 1);
    EXPECT_EQ(m_Server->FindPlayer(m_First)->Email, m_Email);
}
