#pragma once

#include "hud/map/MinimapBlipUIItem.h"
#include "net/protocol/MatchEnumerations.h"
#include "net/protocol/RoomEnumerations.h"
#include "ui/views/BaseUIViewController.h"

#include <map>

class Rect;

/// A round map of what lies about the player, or about his killer: friends, known enemies, fuel cells, recent deaths.
class MinimapUIViewController : public BaseUIViewController<MinimapUIViewController>
{
public:
    using BlipType = MinimapBlipUIItem::BlipType;

    /// How much of the world the picture of a map covers, in metres.
    struct MinimapImage
    {
        std::string Name;
        glm::vec2 Size{0};

        DESCRIBE(MinimapImage, Name, Size)
    };

    /// Opens the view, unless the mission is so hard that it is played without.
    void Open(bool skipAnimation = false) override;

    /// Keeps an object in the middle of the map.
    void SetTarget(Ref<SceneObject> target, BlipType type);
    bool HasTarget() const { return static_cast<bool>(m_Target); }

    /// Colours the blip of a container by its state; an empty container has none.
    void OnFuelContainerStateChanged(int32_t id, FuelContainerState state);

    /// Give a prop a blip, colour that, and take it away.
    void RegisterProp(PropBase& prop, BlipType type);
    void SetPropColor(int32_t id, const Colour& colour) const;
    void UnregisterPropId(int32_t id);

    /// Give a player a blip, and take it away.
    void RegisterPhotonNumber(uint8_t photonNumber);
    void UnregisterPhotonNumber(uint8_t photonNumber);

    /// How many units of the canvas a metre takes.
    float ZoomFactor() const { return m_ZoomFactor; }

    /// Where a place of the world lies on the map, from its middle; and how what has these angles there is turned here.
    glm::vec2 TransformPosition(const glm::vec3& position) const;
    glm::vec3 TransformRotation(const glm::vec3& angles) const { return {0, 0, m_Heading - angles.y}; }

    /// The nearest point that lies within the rim.
    glm::vec2 MoveInside(glm::vec2 point) const;

    DESCRIBE_AFTER(BaseUIViewController, MinimapUIViewController, m_LockMapRotation, m_ZoomFactor,
                   m_DeathBlipDisplaySec, m_HardestDifficultyAvailable, m_MinimapRectTransform, m_MinimapBackground,
                   m_MinimapImages)

private:
    bool SubscribeEvents() const override { return true; }
    void OnCreate() override;
    void OnLateUpdate() override;
    void OnOpenStart() override;
    void OnOpenFinish() override { ShowContainers(); }

    void OnPlayerJoined(const PlayerJoinedEvent& event) override;
    void OnPlayerRespawn(const PlayerRespawnEvent& event) override;
    void OnPlayerDied(const PlayerDiedEvent& event) override;
    void OnPlayerLeft(const PlayerLeftEvent& event) override { UnregisterPhotonNumber(event.PhotonNumber); }
    void OnMatchEnd(const MatchEndEvent& event) override;
    void OnCustomHUDToggle(const CustomHUDToggleEvent& event) override { m_Customizing = event.Enabled; }
    void OnEnemyChosen(Ref<SceneObject> enemy) { SetTarget(enemy, BlipType::Enemy); }
    void OnEnemyChanged(Ref<BaseAvatar> enemy);

    /// Gives each fuel container the blip of its state, and takes away those of props that are gone.
    void ShowContainers();

    /// Gives another player a blip if he lives and the local one may know where, and else takes it away.
    void ShowPlayer(const BaseAvatar& avatar);

    /// A blip from the pool, which goes back by itself after seconds above 0; empty when there is none.
    Ref<MinimapBlipUIItem> SpawnBlip(float seconds = 0) const;

    bool m_LockMapRotation = false;
    float m_ZoomFactor = 1;
    float m_DeathBlipDisplaySec = 0;
    Difficulty m_HardestDifficultyAvailable{};
    Ref<Rect> m_MinimapRectTransform; ///< the round area, which holds the blips
    Ref<MinimapBlipUIItem> m_MinimapBackground;
    std::vector<MinimapImage> m_MinimapImages;

    Ref<SceneObject> m_Target;
    Lease<MinimapBlipUIItem> m_TargetBlipUIItem;
    std::map<int32_t, Lease<MinimapBlipUIItem>> m_PlayerBlipUIItems; ///< by the players' numbers
    std::map<int32_t, Lease<MinimapBlipUIItem>> m_PropBlipUIItems;   ///< by the props' ids
    float m_Heading = 0; ///< the direction of the world that is up on the map, in degrees
    bool m_Customizing = false;
};
