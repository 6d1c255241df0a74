#pragma once

#include "engine/render/Colour.h"
#include "engine/scene/Component.h"

class Image;
class Label;

/// Shows how good the way to a region is, in bars and in milliseconds.
class ConnectivityUIItem : public Component
{
public:
    /// A bar.
    struct SignalStrengthColor
    {
        int32_t Strength = 0; ///< the longest ping with which it is shown, in milliseconds
        Colour Color;         ///< of all bars while it is the last one shown
        Ref<SceneObject> Object;

        DESCRIBE(SignalStrengthColor, Strength, Color, Object)
    };

    /// The code of the region; that of the client's own, until another is set.
    std::string Region() const;
    void SetRegion(std::string region);

    /// Shows the region's latest pings.
    void UpdateDisplay();

    DESCRIBE_AFTER(Component, ConnectivityUIItem, m_Display, m_UpdateFrequency, m_Colors, m_DetailPanel, m_RegionLabel,
                   m_PingLabel, OnToggleDetails)

private:
    void OnEnable() override;
    void OnUpdate() override;

    /// Shows the bars for a ping, none for one below 0, and gives their colour.
    Colour PickSignalColor(int32_t ping) const;

    void OnToggleDetails(bool isOn);

    std::vector<Ref<Image>> m_Display;         ///< take the colour
    float m_UpdateFrequency = 1;               ///< seconds between two looks at the pings
    std::vector<SignalStrengthColor> m_Colors; ///< from the weakest on
    Ref<SceneObject> m_DetailPanel;
    Ref<Label> m_RegionLabel; ///< may be missing, as may the next one
    Ref<Label> m_PingLabel;

    std::optional<std::string> m_Region;
    float m_CurrentTime = 0; ///< since the last look
};
