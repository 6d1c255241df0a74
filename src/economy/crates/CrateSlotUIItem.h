#pragma once

#include "engine/scene/Component.h"
#include "web/records/Inventory.h"

class Image;
class Label;

/// The tile of a slot for a crate: empty, waiting to be unlocked, counting down, or ready to be opened.
class CrateSlotUIItem : public Component
{
public:
    /// Shows a crate, or with null an empty slot. It is available while no other one is being unlocked.
    void Setup(std::shared_ptr<Models::InventoryCrate> inventoryCrate, bool available);

    /// The crate that it shows, or null.
    const std::shared_ptr<Models::InventoryCrate>& InventoryCrate() const { return m_InventoryCrate; }

    /// Whether it shows a countdown, and whether that is over.
    bool IsUnlocking() const;
    bool IsComplete() const;

    /// Whether its crate is the daily one.
    bool IsDailyCrate() const;

    DESCRIBE_AFTER(Component, CrateSlotUIItem, m_Icon, m_CrateNameLabel, m_EmptySlot, m_AvailableSlot, m_InProgressSlot,
                   m_UnavailableSlot, m_CompleteSlot, m_OpeningTimeLabel, m_TimeLabel, m_Timer, m_CreditCostLabel,
                   OnClick)

private:
    void OnUpdate() override;
    void ShowState(const Ref<SceneObject>& state);
    float TimeLeft() const;
    void UpdateCountdown();
    void OnClick();

    Ref<Image> m_Icon;
    Ref<Label> m_CrateNameLabel;
    Ref<SceneObject> m_EmptySlot;
    Ref<SceneObject> m_AvailableSlot;
    Ref<SceneObject> m_InProgressSlot;
    Ref<SceneObject> m_UnavailableSlot;
    Ref<SceneObject> m_CompleteSlot;
    Ref<Label> m_OpeningTimeLabel; ///< both tell how long the unlocking takes
    Ref<Label> m_TimeLabel;
    Ref<Label> m_Timer;
    Ref<Label> m_CreditCostLabel; ///< may be missing

    std::shared_ptr<Models::InventoryCrate> m_InventoryCrate;
    float m_CompleteTime = 0; ///< the seconds that the unlocking takes
};
