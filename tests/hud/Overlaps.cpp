#include "hud/Overlaps.h"

#include "engine/render/Screen.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Rect.h"
#include "hud/map/MinimapBlipUIItem.h"

#include <set>

static const std::set<std::string> FOLLOWERS{"PlayerLabel", "ObjectiveMarker", "Radar", "LocalDamageIndicator",
                                             "MoveInput"};
static constexpr float FAINTEST = 0.05f;
static constexpr float SLACK = 1; ///< pixels

namespace
{

struct Patch
{
    std::string View;
    std::string Name;
    glm::vec2 Low;
    glm::vec2 High;
};

bool IsSeen(const Graphic& graphic)
{
    const auto group = graphic.Object().GetAbove<CanvasGroup>();
    return graphic.IsRunning() && graphic.Tint().a * (group ? group->Alpha() : 1) > FAINTEST;
}

std::vector<Patch> PatchesOf(const SceneObject& hud)
{
    std::vector<Patch> patches;
    for (const auto& view : hud.Children())
        for (const auto& graphic : view->GetAllBelow<Graphic>())
        {
            if (FOLLOWERS.contains(view->Name) || !IsSeen(*graphic) || graphic->Object().Get<MinimapBlipUIItem>())
                continue;
            const auto corners = graphic->Frame().Corners();
            patches.push_back({view->Name, graphic->Object().Name, glm::min(corners[0], corners[2]),
                               glm::max(corners[0], corners[2])});
        }
    return patches;
}

}

std::vector<std::string> FindOverlaps(const SceneObject& hud)
{
    std::vector<std::string> faults;
    const auto patches = PatchesOf(hud);
    for (const auto& patch : patches)
    {
        if (glm::any(glm::lessThan(glm::min(patch.Low, Screen::Size - patch.High), glm::vec2(-SLACK))))
            faults.push_back(Format("{0} of {1} leaves the screen", patch.Name, patch.View));
        for (const auto& other : patches)
        {
            const auto shared = glm::min(patch.High, other.High) - glm::max(patch.Low, other.Low);
            if (patch.View < other.View && std::min(shared.x, shared.y) > SLACK)
                faults.push_back(Format("{0} of {1} meets {2} of {3}", patch.Name, patch.View, other.Name, other.View));
        }
    }
    return faults;
}
