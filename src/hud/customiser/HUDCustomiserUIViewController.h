#pragma once

#include "ui/views/BaseUIViewController.h"

class PositionCustomizerUIItem;
class WidgetIgnoresTouch;

/// While it is open the player is paused, drags the parts of the HUD where he wants them, and pinches to scale one.
class HUDCustomiserUIViewController : public BaseUIViewController<HUDCustomiserUIViewController>
{
public:
    /// The part that was touched last, which a pinch or the mouse's wheel scales; may be empty.
    const Ref<PositionCustomizerUIItem>& SelectedHUDItem() const { return m_SelectedItem; }
    void SetSelectedHUDItem(Ref<PositionCustomizerUIItem> item);

    /// Returns to the match.
    void OnSave();

    /// Puts all parts back as they ship.
    void OnReset();

    /// Lets the parts do their work again, and notes which HUD the stored layout is for.
    void CloseState();

    std::set<UITag> Tags() const override { return {UITag::InGameModal}; }
    bool TakesControls() const override { return true; }

    DESCRIBE_AFTER(BaseUIViewController, HUDCustomiserUIViewController, OnSave, OnReset)

private:
    bool SubscribeEvents() const override { return true; }
    void OnUpdate() override;
    void OnOpenFinish() override;
    void OnCloseStart() override { CloseState(); }
    void OnMatchStart(const MatchStartEvent&) override { StayPaused(); }
    void OnPlayerRespawn(const PlayerRespawnEvent&) override { StayPaused(); }

    void StayPaused() const;

    std::vector<Ref<PositionCustomizerUIItem>> m_CustomisableHUDs;
    std::vector<Ref<WidgetIgnoresTouch>> m_TouchIgnoringWidgets;
    Ref<PositionCustomizerUIItem> m_SelectedItem;
    bool m_IsCustomising = false;
};
