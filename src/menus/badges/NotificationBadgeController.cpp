#include "menus/badges/NotificationBadgeController.h"

#include "core/settings/PlayerPrefsUtil.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "menus/badges/NotificationBadgeUIItem.h"
#include "web/cache/GameDataManager.h"

static constexpr auto BADGES_KEY = "NotificationBadges";

void NotificationBadgeController::OnCreate()
{
    MonoSingleton::OnCreate();
    Load();
    GameDataManager::OnBadgeAdded.Add(this, &NotificationBadgeController::AddBadge);
    GameDataManager::OnBadgeRemoved.Add(this, &NotificationBadgeController::RemoveBadge);
}

void NotificationBadgeController::OnDisable()
{
    MonoSingleton::OnDisable();
    Save();
}

void NotificationBadgeController::OnPause(bool isPaused)
{
    MonoSingleton::OnPause(isPaused);
    if (isPaused) // a phone may end the game from here on without a word
        Save();
}

void NotificationBadgeController::Load()
{
    m_BadgeList = PlayerPrefsUtil::GetDictionary<std::string, BadgeData>(BADGES_KEY);
}

void NotificationBadgeController::Save() const
{
    if (m_BadgeList.empty())
        PlayerPrefsUtil::DeleteKey(BADGES_KEY);
    else
        PlayerPrefsUtil::SetDictionary(BADGES_KEY, m_BadgeList);
    PlayerPrefsUtil::Save();
}

void NotificationBadgeController::AddBadge(const std::string& badgeId, UITag tag, const std::string& parentItem)
{
    if (!badgeId.empty())
        m_BadgeList.try_emplace(badgeId, BadgeData{parentItem, tag});
}

void NotificationBadgeController::OnPrivateMessage(const std::string& playerId, const std::string&)
{
    AddBadge(playerId, UITag::Friends);
}

Ref<NotificationBadgeUIItem> NotificationBadgeController::RequestBadge(const std::string& id, UITag defaultTag) const
{
    const auto setUp = [&](SceneObject& marker) { marker.Get<NotificationBadgeUIItem>()->Setup(id, defaultTag); };
    return m_BadgeTemplate->Instantiate({}, setUp)->Get<NotificationBadgeUIItem>();
}

bool NotificationBadgeController::ActivationCheck(NotificationBadgeUIItem& marker, bool checkOnly)
{
    const auto found = std::ranges::find_if(m_BadgeList, [&](const auto& entry) {
        const auto& [id, badge] = entry;
        return marker.HasTag(badge.UITag) &&
               (id.starts_with(marker.BadgeId) || badge.ParentItem.starts_with(marker.BadgeId));
    });
    if (found == m_BadgeList.end())
        return false;

    if (!checkOnly && found->first == marker.BadgeId)
        m_BadgeList.erase(found);
    return true;
}

COMPONENT(NotificationBadgeController)
