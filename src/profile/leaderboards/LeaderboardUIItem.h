#pragma once

#include "engine/scene/Component.h"

class Label;
class LeaderboardListUIItem;

/// A board of the weekly tournament, with the time that is left of it.
class LeaderboardUIItem : public Component
{
public:
    /// Lets it show the ranking anew, now or when it is next seen.
    void MarkDirty();

    DESCRIBE_AFTER(Component, LeaderboardUIItem, m_List, m_TimeLabel)

protected:
    /// Shows what the cache holds.
    virtual void Rebuild() = 0;

    void OnEnable() override;
    void OnUpdate() override;

    Ref<LeaderboardListUIItem> m_List;

private:
    Ref<Label> m_TimeLabel; ///< may be missing
    bool m_IsDirty = true;  ///< another screen may have fetched the rankings
    std::string m_Locale;   ///< that it was last shown in
    int32_t m_Medals = 0;   ///< of the player, when it was last shown; the main menu counts them up
};
