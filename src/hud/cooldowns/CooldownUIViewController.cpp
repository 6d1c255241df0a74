#include "hud/cooldowns/CooldownUIViewController.h"

#include "core/flow/GameManager.h"
#include "engine/render/Texture.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "engine/scene/Time.h"
#include "hud/cooldowns/CooldownUIItem.h"

void CooldownUIViewController::AddCooldown(PowerupType type, Asset<Texture> icon, float seconds)
{
    GetOrCreateItem(type)->Setup(type, std::move(icon), seconds);
}

Ref<CooldownUIItem> CooldownUIViewController::GetOrCreateItem(PowerupType type)
{
    for (const auto& item : m_CooldownItems)
        if (item->IsActive() && item->PowerupType == type)
            return item;
    for (const auto& item : m_CooldownItems)
        if (!item->IsActive())
            return item;
    const auto item = m_CooldownItemTemplate->Instantiate(m_CooldownItemContainer)->Get<CooldownUIItem>();
    item->Deactivate();
    return m_CooldownItems.emplace_back(item);
}

void CooldownUIViewController::ClearAll() const
{
    for (const auto& item : m_CooldownItems)
        item->Deactivate();
}

void CooldownUIViewController::OnUpdate()
{
    BaseUIViewController::OnUpdate();
    for (const auto& item : m_CooldownItems) // from here, since their time also runs while the view is closed
        if (item->IsActive())
            item->Step(Time::Delta);
}

void CooldownUIViewController::OnPowerupReceived(const PowerupEvent& event)
{
    if (!GameManager::GameState()->IsMe(event.PhotonNumber))
        return;
    const auto type = event.PowerupType;
    const auto icon = type == PowerupType::Speed    ? m_SpeedBoosterIcon
                      : type == PowerupType::Damage ? m_DamageBoosterIcon
                                                    : nullptr;
    AddCooldown(type, icon, event.LengthSecs);
}

void CooldownUIViewController::OnLifeChanged(uint8_t photonNumber) const
{
    if (GameManager::GameState()->IsMe(photonNumber))
        ClearAll();
}

COMPONENT(CooldownUIViewController)
