#pragma once

#include "engine/scene/Asset.h"
#include "menus/preview/AvatarLocation.h"
#include "ui/views/BaseUIViewController.h"

class DockNavItem;
class Rect;
class Template;
class Texture;
class TopBarUIItem;
class XPCounter;

/// Leads from page to page of the main menu: a button for each at the lower edge, and the top bar above them all.
class DockNavUIViewController : public BaseUIViewController<DockNavUIViewController>
{
public:
    /// A page.
    struct DockNavData
    {
        Ref<UIView> View;
        Asset<Texture> Icon;
        std::string Label;   ///< the key of its name
        bool ShowTop = true; ///< the top bar is seen above it
        ::AvatarLocation AvatarLocation = ::AvatarLocation::OffScreen;
        UITag Tag{};               ///< of the badges that its button shows
        Ref<DockNavItem> DockItem; ///< its button, once that is made

        DESCRIBE(DockNavData, View, Icon, Label, ShowTop, AvatarLocation, Tag)
    };

    /// Slides over to the page at a place in the dock, or to a view, if there is such a page.
    void OnOpenIndex(int index);
    void OpenView(const Ref<UIView>& view);

    /// Close what lies over the pages, and go to a place.
    void GoToHome();
    void GoToParty();
    void GoToQuickPlay();
    void GoToMessenger();
    void GoToMarket();

    /// Show in the top bar what has changed: anything, or the player's name.
    void UpdateTop();
    void UpdatePlayerName();

    /// Shows the top bar and the open page anew, in the language that was just chosen.
    void LocalizationChanged();

    /// Counts experience into the top bar, and into the profile.
    void GainXP(int amount);

    UIGroup Group() const override { return UIGroup::MainMenu; }
    std::set<UITag> Tags() const override;

    DESCRIBE_AFTER(BaseUIViewController, DockNavUIViewController, m_ViewObjects, m_CurrentIndex, m_PlayTabIndex,
                   m_MessengerTabIndex, m_NavItemTemplate, m_NavContentBar, m_NavigationHighlight, m_HighlighterSpeed,
                   m_TopBar, m_BetaTesterHint, m_XPCounter, OnAccountsButtonPress, OnSettingsPress, OnNext,
                   OnPrevious, OnCreditButtonPressed, OnThoriumButtonPressed)

private:
    void OnStart() override;
    void OnLateUpdate() override;
    void OnOpenStart() override;
    void OnOpenFinish() override;
    void OnCloseFinish() override;

    void MakeButton(int index);
    DockNavData& Current() { return m_ViewObjects.at(m_CurrentIndex); }

    /// Makes a page the current one, with all that goes with it; opening it is left to the caller.
    void SetCurrent(int index);

    void GoTo(int index);
    void OnAccountsButtonPress();
    void OnSettingsPress();
    void OnNext() { OnOpenIndex(m_CurrentIndex + 1); }
    void OnPrevious();
    void OnCreditButtonPressed();
    void OnThoriumButtonPressed();

    std::vector<DockNavData> m_ViewObjects; ///< from left to right
    int m_CurrentIndex = 0;
    int m_PlayTabIndex = 0;
    int m_MessengerTabIndex = 0;
    Asset<Template> m_NavItemTemplate;
    Ref<SceneObject> m_NavContentBar; ///< holds the buttons, and is the group of their switches
    Ref<Rect> m_NavigationHighlight;  ///< follows the current button
    float m_HighlighterSpeed = 10;    ///< the share of its way that it would go in a second
    Ref<TopBarUIItem> m_TopBar;
    Ref<XPCounter> m_XPCounter;
    Ref<SceneObject> m_BetaTesterHint;
};
