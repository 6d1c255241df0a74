#pragma once

#include "hud/feeds/ReporterUIItem.h"

#include <deque>

class Template;

/// A short column of news, the newest on top. What has no room yet waits, also while the feed is hidden.
class FeedUIItem : public Component
{
public:
    /// Puts an entry at the end of those that wait.
    void Enqueue(FeedEntry entry) { m_MessageQueue.push_back(std::move(entry)); }

    /// Lets the rows leave sooner, if more than half of the places are taken.
    void HurryIfCrowded() const;

    /// Shows the next entry if there is room for it, as it does in every frame.
    void Refresh();

    /// Takes away all that is shown or waits.
    void RefreshQueues();

    DESCRIBE_AFTER(Component, FeedUIItem, m_RowTemplate, m_ScrollSpeed, m_ItemOffset, m_MaxConcurrentMessages, m_Hurry)

private:
    void OnUpdate() override { Refresh(); }

    bool HasRoom() const;
    Ref<ReporterUIItem> FreeRow();

    Asset<Template> m_RowTemplate;
    float m_ScrollSpeed = 1; ///< units a second
    float m_ItemOffset = 30; ///< the height of a row
    int m_MaxConcurrentMessages = 3;
    float m_Hurry = 0.2f; ///< the share of its time that is left to a row while others wait
    std::vector<Ref<ReporterUIItem>> m_Rows;
    std::deque<FeedEntry> m_MessageQueue;
};
