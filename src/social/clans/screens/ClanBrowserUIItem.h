#pragma once

#include "engine/scene/Asset.h"
#include "ui/widgets/BaseUITab.h"
#include "web/records/Clans.h"

class Label;
class Template;
struct WebRequestError;

/// The search for clans, by name or by tag; a result leads to the clan's profile.
class ClanBrowserUIItem : public BaseUITab
{
public:
    /// Empties the list; results that are still on their way are dropped.
    void ClearResults();

    DESCRIBE_AFTER(BaseUITab, ClanBrowserUIItem, m_SearchField, m_SearchingWindow, m_NoSearchResults,
                   m_ClanListContainer, m_ResultTemplate, OnClanSearchPress, OnSearchTag)

private:
    void OnClanSearchPress();
    void OnSearchInitiate(const std::string& text);

    /// Takes the last text for a tag, or asks for one.
    void OnSearchTag();
    void OnTagEntered(const std::string& tag) { Search(tag, true); }

    void Search(const std::string& text, bool isByTag);
    void OnSearchDone(const Models::ListOf<Models::ApiClan>& clans) const;
    void OnSearchFailed(const WebRequestError& error) const;

    Ref<Label> m_SearchField;
    Ref<SceneObject> m_SearchingWindow;
    Ref<SceneObject> m_NoSearchResults;
    Ref<SceneObject> m_ClanListContainer;
    Asset<Template> m_ResultTemplate; ///< a summary with a button

    std::string m_SearchText;
    uint32_t m_Searches = 0; ///< only the results of the last one are wanted
};
