#pragma once

#include "engine/scene/Asset.h"
#include "net/protocol/RegionToken.h"
#include "ui/views/BaseUIViewController.h"

class RegionUIItem;
class Template;

/// Lets the player choose the region in which he plays, or leave that to the game.
class RegionOverlayUIViewController : public BaseUIViewController<RegionOverlayUIViewController>
{
public:
    DESCRIBE_AFTER(BaseUIViewController, RegionOverlayUIViewController, m_RegionTemplate, m_RegionsContainer,
                   OnCloseButtonPress)

private:
    void OnOpenStart() override;
    void OnOpenFinish() override;
    void OnCloseFinish() override;

    /// Lists the regions that the client knows, after the choice of the nearest one.
    void UpdateRegions();
    Ref<RegionUIItem> AddRow(RegionToken token) const;

    void OnGetRegionsFailed();
    void OnCloseButtonPress() { Close(); }

    Asset<Template> m_RegionTemplate;
    Ref<SceneObject> m_RegionsContainer;

    std::string m_PreviousRegion; ///< the client's, when the overlay opened
};
