#pragma once

#include "engine/audio/AudioClip.h"
#include "ui/views/BaseUIViewController.h"

class CanvasGroup;

/// What lights up for a loss of health within a range, both ends included.
struct DamageDisplayGroupData
{
    int32_t m_MinDamage = 0;
    int32_t m_MaxDamage = 0;
    Ref<CanvasGroup> m_DisplayGroup;

    DESCRIBE(DamageDisplayGroupData, m_MinDamage, m_MaxDamage, m_DisplayGroup)
};

/// Shows that the local player is hurt: the screen's edges redden, he groans, and an arrow points at who did it.
class LocalDamageIndicatorUIViewController : public BaseUIViewController<LocalDamageIndicatorUIViewController>
{
public:
    /// Points the arrow at something, for the next seconds.
    void UpdateDamageIndicator(Ref<SceneObject> origin);

    UIGroup Group() const override { return UIGroup::HUD; }

    DESCRIBE_AFTER(BaseUIViewController, LocalDamageIndicatorUIViewController, m_DamageIndicator, m_DamageDisplayGroups,
                   m_DamageGrunts, m_KnockdownGrunt)

private:
    bool SubscribeEvents() const override { return true; }
    void OnStart() override;
    void OnUpdate() override;
    void OnPlayerHealth(const PlayerHealthEvent& event) override;
    void OnPlayerKnockdown(const PlayerKnockdownEvent& event) override;
    void OnPlayerRespawn(const PlayerRespawnEvent& event) override;

    void ShowDamageGroup(int32_t damage) const;
    void HideDisplayGroups();
    void ReduceAlpha() const;
    void PointFrom(const BaseAvatar& avatar) const;

    Ref<CanvasGroup> m_DamageIndicator;
    std::vector<DamageDisplayGroupData> m_DamageDisplayGroups;
    std::vector<Asset<AudioClip>> m_DamageGrunts;
    Asset<AudioClip> m_KnockdownGrunt;
    float m_IndicatorAlpha = 0; ///< above 1 it's simply opaque
    Lease<SceneObject> m_DamageOriginPos;
};
