#pragma once

#include "ui/views/BaseUIViewController.h"

#include <map>

class Template;
class Texture;

/// Warns the living player of those who are close behind him, with nothing in between.
class RadarUIViewController : public BaseUIViewController<RadarUIViewController>
{
public:
    /// Whether another player has a marker, and whether he is a threat now.
    bool IsTracked(const BaseAvatar& avatar) const;
    bool ValidateTarget(const BaseAvatar& avatar) const;

    /// Takes away the markers of all who are gone or no threat any more.
    void Upkeep();

    UIGroup Group() const override { return UIGroup::HUD; }

    DESCRIBE_AFTER(BaseUIViewController, RadarUIViewController, m_MarkerContainer, m_MarkerTemplate, m_DangerDistance,
                   m_DangerSprite, m_MaxNumberOfLights)

private:
    void OnUpdate() override;
    void OnCloseFinish() override { Upkeep(); }

    void Track(BaseAvatar& avatar);

    Ref<SceneObject> m_MarkerContainer;
    Asset<Template> m_MarkerTemplate;
    float m_DangerDistance = 0; ///< metres
    Asset<Texture> m_DangerSprite;
    int32_t m_MaxNumberOfLights = 0; ///< with so many markers it looks for no further threats

    std::map<uint8_t, Ref<SceneObject>> m_Tracked; ///< the markers, by the players' numbers
};
