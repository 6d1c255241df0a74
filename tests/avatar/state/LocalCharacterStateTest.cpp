#include "avatar/state/LocalCharacterState.h"

#include "combat/CombatFixture.h"

using LocalCharacterStateTest = CombatFixture;

TEST_F(LocalCharacterStateTest, SendsChangesTwentyTimesASecondAndForcedOnesAtOnce)
{
    using enum PlayerStates;
    std::string sent;
    m_Room->SendOperation.Add(
        [&](uint8_t, const Realtime::Parameters&, bool isReliable) { sent = isReliable ? "reliably" : "unreliably"; });
    LocalCharacterState state({.Loadout = LoadoutWith("northwind")});

    const struct
    {
        double SecondsLater;
        float X, Yaw;
        PlayerStates Forced;
        std::string Sent;
    } steps[] = {{0, 0, 0, None, ""},
                 {0.06, 1, 0, None, "unreliably"},
                 {0.02, 2, 0, None, ""},
                 {0.04, 2, 0, None, "unreliably"},
                 {0.01, 3, 0, Teleporting, "reliably"},
                 {0.01, 3, 0, Teleporting, ""},
                 {0.06, 3, 0, None, "unreliably"}, // without the flag
                 {0.06, 3, 1, None, ""},           // the same byte
                 {0.06, 3, 2, None, "unreliably"}};
    for (const auto& step : steps)
    {
        Clock::Advance(step.SecondsLater);
        state.SetMovement({step.X, 0, 0}, {}, step.Yaw, 0);
        state.SyncPositionAndRotation(step.Forced);
        EXPECT_EQ(std::exchange(sent, ""), step.Sent) << "step " << &step - steps;
    }
    EXPECT_EQ(state.PlayerState, None);
}
