#include "economy/details/ItemInventoryUIViewController.h"

#include "core/text/LocalisationManager.h"
#include "core/util/Extensions.h"
#include "economy/common/AutoScroll.h"
#include "economy/common/Notices.h"
#include "economy/details/CardUpgradeUIViewController.h"
#include "economy/inventory/InventoryUIViewController.h"
#include "economy/skins/InventorySkinUIItem.h"
#include "economy/store/ThoriumModalUIViewController.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "menus/common/WhileAlive.h"
#include "menus/preview/PlayerAvatarViewController.h"
#include "web/client/WebRequestError.h"

void ItemInventoryUIViewController::OnCreate()
{
    UIView::OnCreate();
    s_Screens[m_Kind] = this;
}

void ItemInventoryUIViewController::Show(const CatalogueItem& item)
{
    if (IsViewEnabled())
        UpdateSkin();

    m_Item = item;
    m_CurrentSkinId = item.SkinId();
    UpdateSkins();
    Open();
}

void ItemInventoryUIViewController::OnOpenStart()
{
    UIView::OnOpenStart();
    InventoryUIViewController::Instance()->NavClose(true, true);
    m_BasePanel->Clear();
    UpdateDetails();
    if (m_Item)
        m_Preview->Enter(m_Item->Prefab, m_Item->SkinId());
}

void ItemInventoryUIViewController::OnOpenFinish()
{
    UIView::OnOpenFinish();
    PlayerAvatarViewController::Instance()->SetVisible(false);
}

void ItemInventoryUIViewController::OnCloseStart()
{
    UIView::OnCloseStart();
    UpdateSkin();
    m_Preview->Leave();
    InventoryUIViewController::Instance()->NavOpen(false, true);
    PlayerAvatarViewController::Instance()->SetVisible(true);
    PlayerAvatarViewController::Instance()->UpdatePlayerAvatar();
}

void ItemInventoryUIViewController::OnCloseFinish()
{
    UIView::OnCloseFinish();
    m_DetailView->SetPosition({0, AutoScroll::TOP});
    m_BasePanel->Clear();
    m_Preview->Reset();
}

void ItemInventoryUIViewController::OnPause(bool isPaused)
{
    UIView::OnPause(isPaused);
    if (isPaused && IsViewEnabled()) // a phone may end the game from here on without a word
        UpdateSkin();
}

void ItemInventoryUIViewController::OnQuit()
{
    UIView::OnQuit();
    if (IsViewEnabled())
        UpdateSkin();
}

void ItemInventoryUIViewController::UpdateDetails()
{
    const bool isOwned = m_Item && m_Item->IsOwned();
    m_UnlockedGroup->SetActive(!isOwned);
    m_OwnedGroup->SetActive(isOwned);
    m_EquipButton->SetActive(isOwned && !IsEquipped());
    if (!m_Item)
        return;

    m_BasePanel->SetInfo(*m_Item);
    m_NameLabel->SetText(m_Item->Name);
    m_LvlLabel->SetText(std::to_string(m_Item->Level()));
    m_LevelLabel->SetText(std::to_string(isOwned ? std::max(m_Item->Level(), 1) : 0));
    ShowSkinName();
    ShowParticulars();
}

void ItemInventoryUIViewController::ShowSkinName()
{
    const auto skin = m_Item->Skin();
    m_SkinLabel->SetText(skin ? Extensions::Capitalize(skin->Name) : LocalisationManager::Get("global.skin.default"));
}

void ItemInventoryUIViewController::UpdatePreviewModel()
{
    ShowSkinName();
    m_Preview->Load(m_Item->Prefab, m_Item->SkinId());
}

void ItemInventoryUIViewController::UpdateSkins()
{
    if (!m_Item)
        return;

    const auto nextTile = [&] { return m_SkinsCategory->NextTile(*m_SkinPrefab).Get<InventorySkinUIItem>(); };
    m_SkinsCategory->HideTiles();
    nextTile()->SetDefault(*m_Item);
    for (const auto& skin : CatalogueSkin::ListedFor(m_Kind, m_Item->Id))
        nextTile()->SetSkin(*m_Item, skin);
}

std::optional<std::string> ItemInventoryUIViewController::TriedSkin() const
{
    return IsViewEnabled() && m_Item && m_Item->IsOwned() ? std::optional(m_Item->SkinId()) : std::nullopt;
}

void ItemInventoryUIViewController::Renew(const std::optional<std::string>& triedSkin)
{
    if (m_Item)
        m_CurrentSkinId = m_Item->SkinId();
    if (triedSkin)
        m_Item->Wear(*triedSkin);
    UpdateDetails();
    UpdateSkins();
}

void ItemInventoryUIViewController::SetApplyingSkin(bool isApplying)
{
    for (const auto& tile : m_SkinsCategory->Container()->GetAllBelow<InventorySkinUIItem>(Which::All))
        tile->SetBusy(isApplying);
}

void ItemInventoryUIViewController::UpdateSkin()
{
    if (!m_Item || !m_Item->IsOwned() || m_Item->SkinId() == m_CurrentSkinId)
        return;

    const auto before = std::exchange(m_CurrentSkinId, m_Item->SkinId());
    const auto key = m_CurrentSkinId.empty() ? m_SkinErrors.Remove : m_SkinErrors.Apply;
    m_Item->SendSkin([screen = Ref(this), item = *m_Item, before, key](const WebRequestError& error) {
        item.Wear(before);
        if (screen && screen->m_Item->Id == item.Id)
            screen->m_CurrentSkinId = before;
        if (const auto inventory = InventoryUIViewController::Instance())
            inventory->RevertLoadout();
        Notices::ToastError(error.Explain(LocalisationManager::Get(key)));
    });
}

void ItemInventoryUIViewController::OnUpgrade()
{
    if (!m_Item || !m_Item->IsOwned())
        return;
    if (!ThoriumModalUIViewController::Require(m_Item->UpgradeCost().ThoriumCost,
                                               WhileAlive(this, &ItemInventoryUIViewController::OnUpgrade)))
        return;

    const auto upgrade = CardUpgradeUIViewController::Instance();
    upgrade->Setup(*m_Item);
    upgrade->Open();
    upgrade->Upgrade();
}
