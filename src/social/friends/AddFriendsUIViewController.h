#pragma once

#include "engine/scene/Asset.h"
#include "ui/views/BaseUIViewController.h"
#include "web/cache/PlayerHistory.h"

class Label;
class Template;
struct WebRequestError;

/// Lists players who could become friends: those that a search by name has found, and those met in matches.
class AddFriendsUIViewController : public BaseUIViewController<AddFriendsUIViewController>
{
public:
    UIGroup Group() const override { return UIGroup::MainMenuModal; }

    DESCRIBE_AFTER(BaseUIViewController, AddFriendsUIViewController, m_ScrollContent, m_PlayerTemplate, m_TitleItem,
                   m_NoResultsItem, m_SearchField, m_NoFriends, OnPlayerSearchPress, OnCloseButtonPress)

private:
    using Players = PlayerHistory::PlayerNames;

    void OnOpenStart() override;

    void OnPlayerSearchPress();
    void OnSearchInitiate(const std::string& text);
    void OnCloseButtonPress() { Close(); }

    /// Lists the results of a search, if there was one, and then the recent players.
    void ShowPlayers(const std::optional<Players>& found) const;
    void AddPlayers(std::string_view titleKey, const Players& players) const;
    Ref<SceneObject> AddTitle(const Asset<Template>& kind, std::string text) const;

    Ref<SceneObject> m_ScrollContent;
    Asset<Template> m_PlayerTemplate;
    Asset<Template> m_TitleItem; ///< a label, as is the next
    Asset<Template> m_NoResultsItem;
    Ref<Label> m_SearchField;
    Ref<SceneObject> m_NoFriends;

    std::string m_SearchText;
    uint32_t m_Searches = 0; ///< only the results of the last one are wanted
};
