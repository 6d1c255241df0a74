#pragma once

#include "combat/kits/BaseDeployable.h"
#include "engine/scene/SceneObject.h"
#include "net/protocol/MatchEnumerations.h"
#include "net/protocol/RoomEnumerations.h"

/// A wall that stops all who are not of its owner's team, and their shots, while it is armed.
class StandardForcefield : public BaseDeployable
{
public:
    /// Names the team that may pass.
    void SetTeamId(TeamID team) { m_TeamId = team; }

    // What the base says.
    void OnDeploy(uint8_t photonNumber) override;
    void Deploy(const glm::vec3& position, const glm::vec3& rotation) override;
    void Activate() override;
    void Dispose() override;

    DESCRIBE_AFTER(BaseDeployable, StandardForcefield, m_ActiveEffects, m_ForcefieldArea)

private:
    void ShowEffects(bool areShown) const;

    std::vector<Ref<SceneObject>> m_ActiveEffects;
    Ref<SceneObject> m_ForcefieldArea; ///< all that blocks or pushes
    TeamID m_TeamId = TeamID::None;
};
