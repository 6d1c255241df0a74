#include "engine/base/Log.h"

#include "engine/base/Errors.h"

#include <csignal>
#include <ctime>
#include <future>
#include <gtest/gtest.h>
#include <map>
#include <thread>

class LogTest : public testing::Test
{
protected:
    LogTest()
    {
        Log::OnMessage.Add([this](const LogMessage& message) {
            EXPECT_EQ(std::this_thread::get_id(), m_Main);
            m_Lines.push_back(message.Text);
            m_Last = message;
            if (message.Text == "loud")
                Log::Info("echo");
            if (message.Text == "bad")
                throw InvalidOperation("in a listener");
        });
    }
    ~LogTest() override { Log::OnMessage.Clear(); }

    const std::thread::id m_Main = std::this_thread::get_id();
    std::vector<std::string> m_Lines;
    LogMessage m_Last;
};

TEST_F(LogTest, DeliversOnTheMainThreadAndNeverInsideAListener)
{
    std::thread([] { Log::Info("from afar"); }).join();
    Log::Info("loud");
    Log::Info("bad");
    EXPECT_EQ(m_Lines, (std::vector<std::string>{"loud", "bad"}));
    Log::DeliverWaiting();
    EXPECT_EQ(m_Lines,
              (std::vector<std::string>{"loud", "bad", "from afar", "echo", "InvalidOperation: in a listener"}));
}

static void LookUpNothing()
{
    std::map<int, int>().at(1);
}

TEST_F(LogTest, ErrorsOfTheStandardLibraryTellWhereTheyCameFrom)
{
    Guard(nullptr, LookUpNothing);
    EXPECT_EQ(m_Last.Type, LogType::Exception);
    EXPECT_EQ(m_Last.Text, "std::out_of_range: map::at");
    EXPECT_NE(m_Last.Trace.ToText().find("LookUpNothing()"), std::string::npos) << m_Last.Trace.ToText();
    EXPECT_NE(m_Last.Trace.ToText().find("LogTest_"), std::string::npos);
}

TEST_F(LogTest, OnlyTheFirstOfManyErrorsTakesLong)
{
    const auto costOf = [](int errors) {
        const auto start = std::clock();
        for (; errors > 0; --errors)
            Guard(nullptr, LookUpNothing);
        return std::clock() - start;
    };
    const auto first = costOf(1);
    EXPECT_LT(costOf(100), 20 * first);
}

TEST_F(LogTest, ACrashTellsWhereItHappened)
{
    const auto crash = [] {
        StackTrace::TellCrashes();
        std::raise(SIGSEGV);
    };
    EXPECT_EXIT(crash(), testing::KilledBySignal(SIGSEGV), "Crashed: Segmentation fault\n.*TestBody");

    struct Last
    {
        ~Last() { std::raise(SIGSEGV); }
    };
    const auto crashAtTheEnd = [] {
        StackTrace::TellCrashes();
        static const Last last;
        Guard(nullptr, LookUpNothing);
        std::exit(0);
    };
    EXPECT_EXIT(crashAtTheEnd(), testing::KilledBySignal(SIGSEGV), "Crashed: Segmentation fault\n.*~Last");
}

TEST_F(LogTest, AnErrorThatAnotherThreadHandsOverTellsItsOwnCalls)
{
    auto failure = std::async(std::launch::async, LookUpNothing);
    failure.wait();
    Guard(nullptr, [] { throw InvalidOperation("another one, in the meantime"); });
    Guard(nullptr, [&] { failure.get(); });
    EXPECT_EQ(m_Last.Text, "std::out_of_range: map::at");
    EXPECT_NE(m_Last.Trace.ToText().find("__invoke"), std::string::npos) << m_Last.Trace.ToText();
    EXPECT_EQ(m_Last.Trace.ToText().find("LogTest_"), std::string::npos);
}
