#include "avatar/players/LocalAvatar.h"
#include "core/states/MapConfiguration.h"
#include "journeys/Journey.h"
#include "web/cache/GameDataManager.h"

using DebugGameStateTest = Journey;

TEST_F(DebugGameStateTest, AMapIsTriedWithoutARoom)
{
    Begin();
    GameDataManager::Player->Loadout->Kit = Models::LoadoutKit::None();
    GameManager::Instance()->LoadDebugGame("harbour");
    const auto state = GameManager::GameState();
    Until("the avatar", [&] { return static_cast<bool>(state->MyAvatar); });
    SeeNo("global.loading");
    const auto avatar = state->MyAvatar;
    const auto away = [&] {
        return glm::distance(avatar->Feet->Position(), state->Map->SinglePlayerSpawnPoint->Position());
    };

    Hold(Key::W, 1);
    EXPECT_GT(away(), 2);
    const auto rounds = avatar->GetCurrentMagazine();
    Hold(Key::Space, 0.3);
    EXPECT_LT(avatar->GetCurrentMagazine(), rounds);
    state->Respawn();
    Play(0.2);
    EXPECT_LT(away(), 0.5f);
    EXPECT_EQ(state->Avatars.size(), 1u);
    EXPECT_FALSE(state->IsInGame() || state->IsPlayingPlayerState());

    Hold(Key::W, 0.5);
    const auto start = std::exchange(state->Map->SinglePlayerSpawnPoint, {});
    Tolerate("no single-player spawn point");
    state->Respawn();
    EXPECT_GT(glm::distance(avatar->Feet->Position(), start->Position()), 1);

    GameManager::Instance()->ReturnToMainMenu();
    SeeMenu();
    EXPECT_FALSE(avatar);
}
