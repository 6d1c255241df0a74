#include "hud/feeds/FeedUIItem.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"

void FeedUIItem::HurryIfCrowded() const
{
    if (2 * std::ranges::count_if(m_Rows, [](const auto& row) { return row->IsOnScreen(); }) > m_MaxConcurrentMessages)
        for (const auto& row : m_Rows)
            row->AdjustDecayTime(m_Hurry);
}

void FeedUIItem::Refresh()
{
    if (m_MessageQueue.empty() || !HasRoom())
        return;
    for (const auto& row : m_Rows)
        row->MoveItemUpByOffset(m_ItemOffset, m_ScrollSpeed);

    const auto row = FreeRow();
    row->SetContent(m_MessageQueue.front());
    m_MessageQueue.pop_front();
    if (2 * std::ssize(m_MessageQueue) >= m_MaxConcurrentMessages)
        row->AdjustDecayTime(m_Hurry);
}

void FeedUIItem::RefreshQueues()
{
    m_MessageQueue.clear();
    for (const auto& row : m_Rows)
        row->Object().SetActive(false);
}

bool FeedUIItem::HasRoom() const
{
    const auto stays = [](const auto& row) { return row->IsOnScreen() && !row->IsFading(); };
    return std::ranges::none_of(m_Rows, [](const auto& row) { return row->IsMoving(); }) &&
           std::ranges::count_if(m_Rows, stays) < m_MaxConcurrentMessages;
}

Ref<ReporterUIItem> FeedUIItem::FreeRow()
{
    for (const auto& row : m_Rows)
        if (!row->IsOnScreen())
            return row;
    return m_Rows.emplace_back(m_RowTemplate->Instantiate(&Object())->Get<ReporterUIItem>());
}

COMPONENT(FeedUIItem)
