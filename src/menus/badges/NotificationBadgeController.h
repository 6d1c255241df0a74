#pragma once

#include "core/util/MonoSingleton.h"
#include "engine/scene/Asset.h"
#include "ui/events/UIGroup.h"

#include <map>

class NotificationBadgeUIItem;
class Template;

/// Knows what is new to the player and so is to be marked in the menus, and keeps that over the runs.
class NotificationBadgeController : public MonoSingleton<NotificationBadgeController>
{
public:
    /// Where a badge belongs.
    struct BadgeData
    {
        std::string ParentItem; ///< the item that the new thing is a part of, if any
        ::UITag UITag{};

        DESCRIBE(BadgeData, ParentItem, UITag)
    };

    /// Marks something as new; what is marked already keeps its place.
    void AddBadge(const std::string& badgeId, UITag tag, const std::string& parentItem = {});

    /// Takes a mark away, if it is there.
    void RemoveBadge(const std::string& badgeId) { m_BadgeList.erase(badgeId); }

    /// Marks a player who has written.
    void OnPrivateMessage(const std::string& playerId, const std::string& message);

    /// Makes a marker for something, or with an empty id for all that has the tag. The caller places it.
    Ref<NotificationBadgeUIItem> RequestBadge(const std::string& id, UITag defaultTag) const;

    /// Whether a marker should light up. Unless it only checks, it uses up the badge that has its very id.
    bool ActivationCheck(NotificationBadgeUIItem& marker, bool checkOnly);

    /// Writes the badges to the device.
    void Save() const;

    DESCRIBE_AFTER(MonoSingleton, NotificationBadgeController, m_BadgeTemplate)

private:
    void OnCreate() override;
    void OnDisable() override;
    void OnPause(bool isPaused) override;

    void Load();

    Asset<Template> m_BadgeTemplate;
    std::map<std::string, BadgeData> m_BadgeList; ///< by id
};
