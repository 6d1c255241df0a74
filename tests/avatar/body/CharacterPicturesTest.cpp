#include "avatar/AvatarFixture.h"
#include "engine/Engine.h"
#include "engine/render/PictureSheet.h"

#include <ranges>

/// Comes first, so that the game finds a screen.
struct OffscreenWindow
{
    OffscreenWindow()
    {
        Resources::AddFolder("assets");
        m_Engine.emplace("Characters", true).IsDrawing = false;
    }

    std::optional<Engine> m_Engine;
};

/// Shows players in a yard, and leaves pictures of them in `build/pictures/Characters.jpg`.
class CharacterPicturesTest : protected OffscreenWindow, public AvatarFixture
{
protected:
    CharacterPicturesTest() : AvatarFixture(true)
    {
        Write("models/Yard.yaml", "- {of: quay, box: [60, 1, 60], at: [0, -0.5, 0]}\n"
                                  "- {of: stone, box: [30, 4, 1], at: [0, 2, 14]}\n");
        Write("templates/Yard.yaml",
              "{name: Yard, components: {Scenery: {setting: [Yard, Morning, [-20, -1, -20], [20, 8, 20]]}}}");
        Resources::Load<Template>("Yard")->Instantiate();
        std::filesystem::create_directories("build/pictures");
    }

    /// Adds the view some seconds later to the sheet; it must differ from the last one.
    void Photograph(double seconds)
    {
        Pass(seconds);
        m_Engine->IsDrawing = true;
        RunFrames(1, 0.001);
        m_Engine->IsDrawing = false;
        const Picture picture = m_Engine->TakePicture();
        EXPECT_TRUE(std::exchange(m_Last, picture.Pixels) != picture.Pixels);
        m_Sheet.Add(picture);
    }

private:
    PictureSheet m_Sheet{"build/pictures/Characters.jpg"};
    std::vector<uint8_t> m_Last;
};

TEST_F(CharacterPicturesTest, PlayersAreSeenAliveAndDeadInBothViews)
{
    std::vector<Ref<RemoteAvatar>> others;
    for (const auto& [character, weapon] : {std::pair{"medic", "twins"}, {"warden", "rockslide"}, {"scout", "beacon"}})
        others.push_back(AddPlayer({-3.5f + 1.4f * others.size(), 0, 5}, TeamID::None, LoadoutWith(weapon, character)));
    for (const auto* kind : {"infected_crawler", "infected_hunter_super", "infected_hammer"})
        others.push_back(AddPlayer({-3.5f + 1.4f * others.size(), 0, 6}, TeamID::Infected,
                                   GameDataManager::GetAiInfectedLoadout(kind)->GetPhotonLoadout()));
    AddPlayer({-1, 0, 16})->SetTraceable(true);
    Photograph(0.3);
    Pass(2);
    Affect(*others[2], "player 4", EffectType::Invulnerability);
    others[0]->Reload();
    for (const auto& other : others | std::views::drop(1))
        other->Fire();
    Photograph(0.35);

    for (const auto& other : others)
        Kill(*other, 1, other == others[1] ? PlayerDeathType::Exploded : PlayerDeathType::Killed);
    Photograph(0.35);
    m_Me->SetAvatarMode(AvatarMode::ThirdPerson, WeaponSlotType::MeleeWeapon);
    InputFeed::MoveAxis("Vertical", 0.3f);
    Photograph(1.5);

    SetMode(GameMode::Mayhem);
    Kill(*m_Me, AddPlayer({6, 0, 9})->PhotonNumber());
    Photograph(0.9);
    Photograph(3);
}
