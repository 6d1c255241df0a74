/*
 * Puts a marker on players who come close behind the local one in plain line of sight. Each update
 * looks for new threats while there is room for more, then Upkeep drops the markers that no longer
 * apply. ValidateTarget decides both, and as it fails while the view is not enabled, Upkeep then
 * clears every marker.
 */
#include "hud/map/RadarUIViewController.h"

#include "avatar/players/LocalAvatar.h"
#include "combat/bullets/Targets.h"
#include "core/flow/GameManager.h"
#include "engine/physics/Physics.h"
#include "engine/render/Texture.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "hud/objectives/ObjectiveUIItem.h"
#include "match/states/ModeRules.h"

bool RadarUIViewController::IsTracked(const BaseAvatar& avatar) const
{
    return m_Tracked.contains(avatar.PhotonNumber());
}

bool RadarUIViewController::ValidateTarget(const BaseAvatar& avatar) const
{
    const auto game = GameManager::GameState();
    const auto me = game->MyAvatar;
    if (!IsViewEnabled() || !me || me->IsDead || !avatar.CanBeWatched())
        return false;
    // Where none of these holds, a player of the same team counts as a threat too.
    const bool trustsTeam =
        game->IsScavengeMatchState() || ModeRules::OfRound().Rivals == Rivals::OtherTeam || GameManager::IsTraining();
    if (trustsTeam && avatar.Team() == me->Team())
        return false;

    const auto here = me->Body->Position();
    const auto there = avatar.Body->Position();
    // A negative dot product means more than 90 degrees away from where the head faces: facing (0,
    // 0, 1), an offset of (0, 0, -3) gives -3 and counts, while (3, 0, 0) gives 0 and does not.
    return glm::dot(there - here, me->Head->Forward()) < 0 && glm::distance(here, there) <= m_DangerDistance &&
           !Physics::Linecast(there, here, Targets::WALLS);
}

void RadarUIViewController::Upkeep()
{
    std::erase_if(m_Tracked, [this](const auto& entry) {
        const auto avatar = GameManager::GameState()->FindAvatar(entry.first);
        if (avatar && ValidateTarget(*avatar))
            return false;
        // The map holds just a reference, so the marker must be destroyed before its entry is
        // erased.
        entry.second->Destroy();
        return true;
    });
}

void RadarUIViewController::OnUpdate()
{
    BaseUIViewController::OnUpdate();
    if (!IsViewEnabled())
        return;
    if (std::ssize(m_Tracked) < m_MaxNumberOfLights)
        for (const auto& [number, avatar] : GameManager::GameState()->Avatars)
            if (!IsTracked(*avatar) && ValidateTarget(*avatar))
                Track(*avatar);
    Upkeep();
}

void RadarUIViewController::Track(BaseAvatar& avatar)
{
    const auto marker = m_MarkerTemplate->Instantiate(m_MarkerContainer);
    marker->Get<ObjectiveUIItem>()->SetObjective(ObjectiveMarkerType::Critical, m_DangerSprite, &avatar.Object(), {});
    // Call this only for a player without a marker; a second one would overwrite the entry and
    // leave the first in the scene.
    m_Tracked[avatar.PhotonNumber()] = marker;
}

COMPONENT(RadarUIViewController)
