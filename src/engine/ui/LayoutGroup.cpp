/*
 * Collects the child rectangles that a group arranges, allows for its margins and leaves measuring
 * and placing to the derived class.
 */
#include "engine/ui/LayoutGroup.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Rect.h"

glm::vec2 LayoutGroup::ContentSize(float width) const
{
    const glm::vec2 margins(m_Margins.x + m_Margins.z, m_Margins.y + m_Margins.w);
    // The inner width stays at least 1, since 0 would lift the limit: 20 wide with margins of 15
    // on both sides gives 1, not -10.
    return Measure(FindMembers(), width > 0 ? std::max(width - margins.x, 1.0f) : 0) + margins;
}

void LayoutGroup::Arrange() const
{
    auto area = Rect::Of(Object()).Local();
    area.Min += glm::vec2(m_Margins.x, m_Margins.w);
    area.Max -= glm::vec2(m_Margins.z, m_Margins.y);
    Arrange(FindMembers(), area);
}

void LayoutGroup::OnCreate()
{
    Widget::OnCreate();
    Rect::Of(Object());
}

LayoutGroup::Members LayoutGroup::FindMembers() const
{
    Members members;
    for (const auto& child : Object().Children())
        if (const auto rect = child->Get<Rect>(); rect && rect->IsArranged())
            members.push_back(rect.Get());
    return members;
}
