#pragma once

#include "engine/scene/Asset.h"
#include "engine/scene/Component.h"

class Animator;
class Template;

/// Lets the player move and scale the part of the HUD that it stands on, and keeps that for the next runs.
class PositionCustomizerUIItem : public Component
{
public:
    /// Whether the part can be changed now.
    bool Active() const { return m_IsActive; }

    /// Shows the part and lays a frame over it that takes the fingers instead of its buttons; or ends that.
    void SetActive(bool isActive);

    /// It becomes the one that a pinch scales, and ends to be.
    void OnSelected() const { SetBlinking(true); }
    void OnDeselected() const { SetBlinking(false); }

    /// A drag begins, and ends.
    void OnButtonDown();
    void OnButtonUp();

    /// Adds to the scale, within its limits.
    void OnScale(float delta);

    /// Takes the stored place and scale, unless they are damaged; stores them; goes back to those of the scene.
    void Load();
    void Save();
    void Reset();

    /// Goes back to the scene's layout if the stored one is for an older HUD.
    void CheckVersion();

    /// The numbers of a stored text such as `(120.0, -45.5)`; none when it is anything else.
    static std::optional<glm::vec2> ParseVector2(std::string_view text);
    static std::optional<glm::vec3> ParseVector3(std::string_view text);

    DESCRIBE_AFTER(Component, PositionCustomizerUIItem, m_ItemEntry, m_MinimumScale, m_MaxismumScale, m_HandleTemplate)

private:
    static constexpr int NO_FINGER = -1;

    void OnCreate() override;
    void OnLateUpdate() override;

    void MakeHandle();
    void SetBlinking(bool isBlinking) const;
    void SetScale(float scale) const;
    void FollowPointer();

    /// Moves the part back where it reaches beyond an edge of the screen.
    void KeepOnScreen() const;

    std::string m_ItemEntry; ///< what it is stored under; without one it isn't
    float m_MinimumScale = 0.7f;
    float m_MaxismumScale = 1.5f;
    Asset<Template> m_HandleTemplate;

    Ref<Animator> m_Handle; ///< the frame, once it has been needed
    glm::vec2 m_OriginalPosition{0};
    glm::vec2 m_WantedPosition{0}; ///< which may not fit the present screen
    glm::vec2 m_FittedScreen{0};   ///< the size of the screen that it was last kept on
    glm::vec2 m_StartOffset{0};    ///< from the pointer to the part, in pixels
    int m_FingerIndex = NO_FINGER;
    bool m_IsActive = false;
    bool m_IsChanging = false;
};
