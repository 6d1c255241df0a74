#pragma once

#include "engine/base/OrderedMap.h"
#include "net/protocol/RoomEnumerations.h"
#include "ui/views/BaseUIViewController.h"

class PropIndicatorUIItem;
class Template;

/// Lists the props that go through stages, which are the fuel cells, and how each of them stands.
class PropStateUIViewController : public BaseUIViewController<PropStateUIViewController>
{
public:
    /// Gives each such prop an indicator, and takes away those of props that are gone.
    void UpdatePropIndicators();

    /// Takes all indicators away.
    void ClearPropIndicators();

    /// Shows the new state of a container.
    void OnFuelContainerStateChanged(int32_t id, FuelContainerState state, int32_t millisecondsLeft);

    UIGroup Group() const override { return UIGroup::HUD; }

    DESCRIBE_AFTER(BaseUIViewController, PropStateUIViewController, m_IndicatorTemplate, m_IndicatorContentArea)

private:
    bool SubscribeEvents() const override { return true; }
    void OnCreate() override;
    void OnOpenStart() override { UpdatePropIndicators(); }
    void OnMatchEnd(const MatchEndEvent&) override { ClearPropIndicators(); }
    void OnFuelRodEvent(const FuelRodEvent& event) override;
    void OnPickupTriggered(const PickupTriggeredEvent& event) override;

    Asset<Template> m_IndicatorTemplate;
    Ref<SceneObject> m_IndicatorContentArea;
    OrderedMap<int32_t, Ref<PropIndicatorUIItem>> m_PropIndicators; ///< by the ids of their props
};
