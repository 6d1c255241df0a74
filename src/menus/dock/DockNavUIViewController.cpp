#include "menus/dock/DockNavUIViewController.h"

#include "core/settings/Settings.h"
#include "economy/market/MarketUIViewController.h"
#include "engine/input/Input.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "engine/scene/Time.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Rect.h"
#include "menus/badges/NotificationBadgeController.h"
#include "menus/badges/NotificationBadgeUIItem.h"
#include "menus/dock/DockNavItem.h"
#include "menus/dock/TopBarUIItem.h"
#include "menus/missions/SinglePlayUIViewController.h"
#include "menus/play/PlayPageUIViewController.h"
#include "menus/preview/PlayerAvatarViewController.h"
#include "menus/settings/SettingsOverlayUIViewController.h"
#include "profile/career/CareerUIViewController.h"
#include "profile/gains/XPCounter.h"
#include "ui/views/UIViewManager.h"
#include "web/cache/GameDataManager.h"

static constexpr int HOME_PAGE = 0;
static constexpr int BETA_HINT_PAGE = 3;
static constexpr float NEAR_ENOUGH = 0.1f; ///< units from its button at which the highlight rests

std::set<UITag> DockNavUIViewController::Tags() const
{
    using enum UITag;
    return {MissionsList, Party, Inventory, Friends, Clans, Leaderboards, Characters, Weapons, Kits};
}

void DockNavUIViewController::OnStart()
{
    BaseUIViewController::OnStart();
    if (Settings::Global() && Settings::IsEnterpriseBuild() && Models::IsEmpty(GameDataManager::Player->Email))
        m_CurrentIndex = 0;

    m_TopBar->RememberBalances();
    for (int index = 0; index < std::ssize(m_ViewObjects); ++index)
        MakeButton(index);
}

void DockNavUIViewController::MakeButton(int index)
{
    auto& page = m_ViewObjects[index];
    const auto button = m_NavItemTemplate->Instantiate(m_NavContentBar);
    button->Name = page.View->Object().Name;
    page.DockItem = button->Get<DockNavItem>();
    page.DockItem->Setup(index, page.Label, page.Icon);

    if (const auto badges = NotificationBadgeController::Instance(); badges && page.Tag != UITag::None)
        badges->RequestBadge({}, page.Tag)->Object().SetParent(button);
}

void DockNavUIViewController::OnOpenStart()
{
    BaseUIViewController::OnOpenStart();
    if (const auto avatar = PlayerAvatarViewController::Instance())
        avatar->UpdatePlayerAvatar();
}

void DockNavUIViewController::OnOpenFinish()
{
    BaseUIViewController::OnOpenFinish();
    const auto tagged = std::ranges::find_if(
        m_ViewObjects, [](const DockNavData& page) { return page.View->Tags().contains(UIViewManager::OpeningTag()); });
    SetCurrent(tagged == m_ViewObjects.end() ? m_CurrentIndex : static_cast<int>(tagged - m_ViewObjects.begin()));

    if (!Current().View->IsViewEnabled())
        Current().View->Open(true);
    UpdateTop();
}

void DockNavUIViewController::OnCloseFinish()
{
    BaseUIViewController::OnCloseFinish();
    for (const auto& page : m_ViewObjects)
        if (page.View->IsShown())
            page.View->Close({}, true);
}

void DockNavUIViewController::SetCurrent(int index)
{
    const auto& previous = Current();
    m_CurrentIndex = index; // first, since the button tells of its highlight
    previous.DockItem->Highlight(false);
    Current().DockItem->Highlight(true);

    m_TopBar->Object().SetActive(Current().ShowTop);
    if (const auto avatar = PlayerAvatarViewController::Instance())
        avatar->SetAvatarLocation(Current().AvatarLocation);
    if (!GameDataManager::Player->IsBeta)
        m_BetaTesterHint->SetActive(index == BETA_HINT_PAGE);
}

void DockNavUIViewController::OnOpenIndex(int index)
{
    if (index < 0 || index >= std::ssize(m_ViewObjects) || index == m_CurrentIndex)
        return;

    const bool isToTheRight = index > m_CurrentIndex;
    Current().View->NavClose(!isToTheRight);
    SetCurrent(index);
    Current().View->NavOpen(isToTheRight);
}

void DockNavUIViewController::OpenView(const Ref<UIView>& view)
{
    OnOpenIndex(static_cast<int>(std::ranges::find(m_ViewObjects, view, &DockNavData::View) - m_ViewObjects.begin()));
}

void DockNavUIViewController::GoTo(int index)
{
    UIViewManager::CloseGroup(UIGroup::MainMenuModal);
    OnOpenIndex(index);
}

void DockNavUIViewController::GoToHome()
{
    GoTo(HOME_PAGE);
}

void DockNavUIViewController::GoToParty()
{
    GoTo(m_PlayTabIndex);
    PlayPageUIViewController::Instance()->OnOpenParty(true);
}

void DockNavUIViewController::GoToQuickPlay()
{
    GoTo(m_PlayTabIndex);
    PlayPageUIViewController::Instance()->OnOpenQuickPlay(true);
}

void DockNavUIViewController::GoToMessenger()
{
    GoTo(m_MessengerTabIndex);
}

void DockNavUIViewController::UpdateTop()
{
    m_TopBar->Refresh();
}

void DockNavUIViewController::UpdatePlayerName()
{
    m_TopBar->UpdatePlayerName();
}

void DockNavUIViewController::LocalizationChanged()
{
    UpdateTop();
    const auto page = Current().View;
    if (!page->IsViewEnabled())
        return;

    // A page writes its texts as it opens. The settings lie over it, and keep the gamepad.
    const auto above = UIViewManager::CurrentView;
    const auto first = EventSystem::FirstSelected;
    const auto selected = EventSystem::Selected();
    page->Close({}, true);
    page->Open(true);
    UIViewManager::CurrentView = above;
    EventSystem::FirstSelected = first;
    EventSystem::Select(selected);
}

void DockNavUIViewController::GainXP(int amount)
{
    m_XPCounter->Setup(amount, true);
}

void DockNavUIViewController::OnAccountsButtonPress()
{
    CareerUIViewController::Instance()->SetPlayerId(GameDataManager::PlayerId);
    CareerUIViewController::Instance()->Open();
}

void DockNavUIViewController::OnSettingsPress()
{
    SettingsOverlayUIViewController::Instance()->Open();
}

void DockNavUIViewController::OnPrevious()
{
    OnOpenIndex(Input::WasCancelPressed() ? HOME_PAGE : m_CurrentIndex - 1); // the phone's own button leads home
}

void DockNavUIViewController::GoToMarket()
{
    if (const auto missions = SinglePlayUIViewController::Instance(); missions->IsShown())
        missions->Close({}, true);
    UIViewManager::CloseGroup(UIGroup::MainMenuModal);
    OpenView(MarketUIViewController::Instance());
}

void DockNavUIViewController::OnCreditButtonPressed()
{
    GoToMarket();
    MarketUIViewController::Instance()->ScrollToCredits();
}

void DockNavUIViewController::OnThoriumButtonPressed()
{
    GoToMarket();
    MarketUIViewController::Instance()->ScrollToThorium();
}

void DockNavUIViewController::OnLateUpdate()
{
    BaseUIViewController::OnLateUpdate();
    if (!IsShown())
        return;

    // Both lie in the bar and count from its upper left corner.
    auto& button = Rect::Of(Current().DockItem->Object());
    const glm::vec4 target(button.Position(), button.Size());
    const glm::vec4 now(m_NavigationHighlight->Position(), m_NavigationHighlight->Size());
    if (glm::distance(now, target) < NEAR_ENOUGH)
        return;

    const auto next = glm::mix(now, target, std::min(m_HighlighterSpeed * Time::Delta, 1.0f));
    m_NavigationHighlight->SetPosition({next.x, next.y});
    m_NavigationHighlight->SetSize({next.z, next.w});
}

COMPONENT(DockNavUIViewController)
