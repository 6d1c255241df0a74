#include "avatar/state/RemoteCharacterStateManager.h"

#include "core/flow/GameManager.h"
#include "core/states/MenuGameState.h"
#include "engine/scene/SceneFixture.h"

#include <bit>

class RemoteCharacterStateManagerTest : public SceneFixture
{
protected:
    RemoteCharacterStateManagerTest() { GameManager::Initialize<MenuGameState>(); }

    /// Gives the local player a number and an avatar, of which only its being there is asked.
    void Join(uint8_t photonNumber)
    {
        const Ref<Referable> avatar = SceneObject::Create("Avatar").Get();
        GameManager::GameState()->MyAvatar = std::bit_cast<Ref<LocalAvatar>>(avatar);
        GameManager::GameState()->Avatars[photonNumber] = std::bit_cast<Ref<BaseAvatar>>(avatar);
    }

    std::shared_ptr<RemoteCharacterState> AddPlayer(uint8_t photonNumber)
    {
        const PhotonWeapon weapon;
        const auto player = std::make_shared<RemoteCharacterState>(
            PhotonPlayerState{.PhotonNumber = photonNumber,
                              .PlayerId = "id",
                              .Name = "Ann",
                              .Loadout = PhotonLoadout{PhotonCharacter(), weapon, weapon, weapon, PhotonKit()}});
        player->Reset({1, 0, 0}, 0);
        m_Manager.AddRemoteCharacterState(player);
        return player;
    }

    RemoteCharacterStateManager m_Manager;
};

TEST_F(RemoteCharacterStateManagerTest, MovesOtherPlayers)
{
    const auto player = AddPlayer(3);
    const std::vector<PhotonCharacterState> states{
        {.PhotonNumber = 3, .Position = {5, 0, 0}, .VerticalRotation = 250, .PlayerState = PlayerStates::Teleporting}};
    m_Manager.UpdateCharacterStates(states);
    m_Manager.Update(0);
    EXPECT_EQ(player->Position.x, 1) << "the local player hasn't joined yet";

    Join(2);
    m_Manager.UpdateCharacterStates(states);
    m_Manager.Update(0);
    EXPECT_EQ(player->Position.x, 5) << "a teleport is no movement";
    EXPECT_EQ(player->PlayerState, PlayerStates::Teleporting);
    EXPECT_NEAR(player->VerticalRotation, -7.06f, 0.01f);
}

TEST_F(RemoteCharacterStateManagerTest, TellsWhomItDoesNotKnow)
{
    Join(2);
    const auto player = AddPlayer(3);
    AddPlayer(4);
    m_Manager.RemoveRemoteCharacterState(4);
    m_Manager.RemoveRemoteCharacterState(5);
    EXPECT_TRUE(m_Manager.ContainsRemoteCharacterState(*player));

    m_Manager.UpdateCharacterStates({{.PhotonNumber = 2}, {.PhotonNumber = 4}});
    EXPECT_EQ(TakeLog(LogType::Warning),
              std::vector<std::string>{"Received updated character state for player with photon number 4 but player "
                                       "was not found in RemoteCharacterStates"});
}
