#pragma once

#include "engine/scene/Component.h"

/// The button that reports another player's picture to the moderators. It has to be pressed twice.
class AvatarReporterUIItem : public Component
{
public:
    /// Makes it the button for a player, as yet unpressed.
    void Initialize(std::string playerId, std::string playerName);

    /// Show that the second press is waited for, and that the picture is reported.
    void SetRequireConfirmation(bool isRequired);
    void SetReported(bool isReported);

    DESCRIBE_AFTER(Component, AvatarReporterUIItem, m_ConfirmationObject, m_ConfirmTimer, m_AvatarReportedObject,
                   OnReport)

private:
    void OnUpdate() override;
    void OnReport();

    Ref<SceneObject> m_ConfirmationObject;
    float m_ConfirmTimer = 2; ///< seconds within which the second press counts
    Ref<SceneObject> m_AvatarReportedObject;

    bool m_Initialized = false;
    bool m_ConfirmRequired = false;
    bool m_Reported = false;
    float m_CurrentTime = 0; ///< since the first press
    std::string m_PlayerId;
    std::string m_PlayerName;
};
