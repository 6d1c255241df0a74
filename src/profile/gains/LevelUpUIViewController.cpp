/*
 * Keeps the levels reached in a static list, so that they can wait until the screen opens.
 * OpenIfUnlocked opens it while that list isn't empty; OnOpenStart then builds the queue of
 * unlocked items from it and shows the first card, and OnNext shows the others. OnNext forgets the
 * levels only when the queue is empty, so they stay due if the screen is closed before.
 */
#include "profile/gains/LevelUpUIViewController.h"

#include "core/sound/AudioManager.h"
#include "core/text/CatalogueTexts.h"
#include "core/text/IconAtlas.h"
#include "economy/inventory/InventoryUIViewController.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "web/cache/GameDataManager.h"

void LevelUpUIViewController::LevelUp(int level)
{
    s_Reached.push_back(level);
    if (const auto audio = AudioManager::Instance(); audio && Instance())
        audio->PlayGlobalSFX(Instance()->m_LevelUpAudio);
}

void LevelUpUIViewController::CheckUnlocks(int level)
{
    const auto check = [&](const auto& catalogue) {
        for (const auto& [id, item] : catalogue)
            if (item->AppearsInInventory && item->LevelLock == level)
                AddUnlock(CatalogueTexts::Name(item->Name), id);
    };
    check(GameDataManager::Characters);
    check(GameDataManager::Weapons);
}

void LevelUpUIViewController::OpenIfUnlocked()
{
    if (IsDue())
        Open();
}

LevelUpUIViewController::UnlockData LevelUpUIViewController::NextItem()
{
    // Needs a queue that isn't empty, or at() throws. After levels 4 and 5, the weapons of 5 come
    // first and the characters of 4 last.
    auto item = std::move(m_Queue.at(m_Queue.size() - 1));
    m_Queue.pop_back();
    return item;
}

void LevelUpUIViewController::Setup(const UnlockData& item)
{
    m_UnlockGroup->SetActive(true);
    m_CardName->SetText(item.Name);
    m_CardIcon->SetPicture(IconAtlas::GetIcon(item.Icon));
}

void LevelUpUIViewController::OnOpenStart()
{
    BaseUIViewController::OnOpenStart();
    m_UnlockGroup->SetActive(false);
    m_LevelText->SetText(Format("{0}", GameDataManager::Profile()->Level));
    // Since s_Reached outlives a closed screen, items left from an earlier opening would be queued
    // twice.
    m_Queue.clear();
    for (const int level : s_Reached)
        CheckUnlocks(level);
    if (HasUnlock())
        Setup(NextItem());
    if (const auto inventory = InventoryUIViewController::Instance())
        inventory->UpdateInventory();
}

void LevelUpUIViewController::OnNext()
{
    if (HasUnlock())
        return Setup(NextItem());
    Forget();
    Close();
}

COMPONENT(LevelUpUIViewController)
