#include "engine/ui/WidgetList.h"

#include "engine/render/Painter.h"
#include "engine/render/Screen.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Mask.h"
#include "engine/ui/Rect.h"

/// The smallest upright area around a rectangle on the screen, which may be turned.
static Area AreaAround(Rect& rect)
{
    const auto corners = rect.Corners();
    Area area{corners[0], corners[0]};
    for (const auto& corner : corners)
        area = {glm::min(area.Min, corner), glm::max(area.Max, corner)};
    return area;
}

void WidgetList::Clear()
{
    m_Layers.resize(1);
    m_Items.clear();
}

void WidgetList::Add(SceneObject& object, std::size_t layer)
{
    if (!object.IsActiveInHierarchy())
        return;
    const auto frame = object.Get<Rect>();
    if (const auto group = object.Get<CanvasGroup>(); group && group->IsRunning())
    {
        m_Layers.push_back({layer, group.Get(), nullptr});
        layer = m_Layers.size() - 1;
    }
    for (const auto& widget : object.GetAll<Graphic>())
        if (frame && widget->IsRunning())
            m_Items.push_back({widget.Get(), frame.Get(), layer});
    if (const auto mask = object.Get<Mask>(); frame && mask && mask->IsRunning())
    {
        m_Layers.push_back({layer, nullptr, frame.Get()});
        layer = m_Layers.size() - 1;
    }
    for (const auto& child : object.Children())
        Add(*child, layer);
}

std::vector<WidgetList::Look> WidgetList::FindLooks() const
{
    std::vector<Look> looks{{}};
    for (std::size_t i = 1; i < m_Layers.size(); ++i)
    {
        const auto& layer = m_Layers[i];
        auto look = looks[layer.Outer];
        if (layer.Group)
            look.Alpha *= layer.Group->Alpha();
        if (layer.Mask)
        {
            const auto area = AreaAround(*layer.Mask);
            look.Visible = look.Visible ? look.Visible->Overlap(area) : area;
        }
        looks.push_back(look);
    }
    return looks;
}

void WidgetList::Draw(Painter& painter) const
{
    const Area screen{{0, 0}, Screen::Size};
    const auto looks = FindLooks();
    std::optional<Area> clip;
    for (const auto& item : m_Items)
    {
        const auto& look = looks[item.Layer];
        const auto tint = item.Widget->Tint().Faded(look.Alpha);
        const auto visible = look.Visible ? look.Visible->Overlap(screen) : screen;
        if (tint.a <= 0 || visible.Overlap(AreaAround(*item.Frame)).IsEmpty())
            continue;

        if (clip != look.Visible)
        {
            if (clip)
                painter.Unclip();
            clip = look.Visible;
            if (clip)
                painter.Clip(*clip);
        }
        painter.SetTransform(item.Frame->ToScreen());
        item.Widget->Draw(painter, item.Frame->Local(), tint);
    }
    if (clip)
        painter.Unclip();
}

Graphic* WidgetList::FindAt(glm::vec2 point) const
{
    for (auto item = m_Items.rbegin(); item != m_Items.rend(); ++item)
        if (item->Widget->IsTouchable() && item->Frame->Contains(point) && TakesTouches(item->Layer, point))
            return item->Widget;
    return nullptr;
}

bool WidgetList::TakesTouches(std::size_t layer, glm::vec2 point) const
{
    for (; layer != 0; layer = m_Layers[layer].Outer)
    {
        const auto& [outer, group, mask] = m_Layers[layer];
        if ((group && !group->IsTouchable()) || (mask && !mask->Contains(point)))
            return false;
    }
    return true;
}
