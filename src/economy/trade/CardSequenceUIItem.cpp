#include "economy/trade/CardSequenceUIItem.h"

#include "economy/trade/CardSequenceCardUIItem.h"
#include "engine/animation/Animator.h"
#include "engine/base/Random.h"
#include "engine/scene/ComponentClass.h"
#include "web/cache/GameDataManager.h"

static constexpr float STEP_TIME = 3; ///< in seconds, as the next one is
static constexpr double ACQUISITION_TIME = 3 * 24 * 3600;

DateTime CardSequenceUIItem::GetAcquisitionDate()
{
    return DateTime::UtcNow().AddSeconds(ACQUISITION_TIME);
}

std::vector<Ref<CardSequenceCardUIItem>> CardSequenceUIItem::Cards() const
{
    std::vector<Ref<CardSequenceCardUIItem>> cards;
    for (const auto& slot : m_CardSlots)
        if (const auto card = slot->GetBelow<CardSequenceCardUIItem>(Which::All))
            cards.push_back(card);
    return cards;
}

void CardSequenceUIItem::Clear()
{
    StopAllTasks();
    for (const auto& card : Cards())
        card->Object().Destroy();
}

void CardSequenceUIItem::Setup(const Models::TradeSkin& winner, std::vector<Models::TradeSkin> possible)
{
    Clear();
    Log::Info(Format("Received {0} {1}", winner.ItemId, winner.SkinId));
    m_WinnerId = winner;
    m_IsPicked = false;
    m_DoneButton->SetActive(false);

    const auto deal = [&](const Ref<SceneObject>& slot, const Models::TradeSkin& skin) {
        const auto card = m_CardPrefab->Instantiate(slot)->Get<CardSequenceCardUIItem>();
        card->Setup(this, skin);
        return card;
    };
    const auto winnerSlot = Random::Element(m_CardSlots);
    m_WinnerCard = deal(winnerSlot, winner);
    for (const auto& slot : m_CardSlots)
    {
        if (slot == winnerSlot || possible.empty())
            continue;
        const auto decoy = possible.begin() + Random::Range(0, static_cast<int>(possible.size()));
        deal(slot, *decoy);
        possible.erase(decoy);
    }
}

void CardSequenceUIItem::ShowSequence(std::function<void()> onClose)
{
    m_OnCloseAction = std::move(onClose);
    m_View->SetActive(true);
    StartTask(StartSequence());
}

Task CardSequenceUIItem::StartSequence()
{
    const auto animator = Object().Get<Animator>();
    animator->Play("TradingSequenceIntro");
    co_await Seconds(STEP_TIME);
    for (const auto& card : Cards())
        card->Reveal();
    co_await Seconds(STEP_TIME);
    for (const auto& card : Cards())
        card->Hide();
    co_await Seconds(STEP_TIME);
    animator->Play("TradingSequenceShuffle");
}

void CardSequenceUIItem::OnPickCard(CardSequenceCardUIItem& picked)
{
    if (std::exchange(m_IsPicked, true))
        return;

    const auto pickedSlot = picked.Object().Parent();
    picked.Object().SetParent(m_WinnerCard->Object().Parent());
    m_WinnerCard->Object().SetParent(pickedSlot);
    m_WinnerCard->Chosen();
    StopAllTasks(); // an early pick would be turned over again
    StartTask(StartRevealOthers());
}

Task CardSequenceUIItem::StartRevealOthers()
{
    co_await Seconds(STEP_TIME);
    for (const auto& card : Cards())
    {
        if (card != m_WinnerCard)
            card->Reveal();
        co_await NextFrame();
    }
    m_DoneButton->SetActive(true);
}

void CardSequenceUIItem::OnDoneClicked()
{
    const auto& won = m_WinnerId;
    if (won.ItemType == WEAPON_SKIN)
        GameDataManager::AddInventoryWeaponSkin(std::make_shared<Models::InventoryWeaponSkin>(won.ItemId, won.SkinId));
    else if (won.ItemType == CHARACTER_SKIN)
        GameDataManager::AddInventoryCharacterSkin(
            std::make_shared<Models::InventoryCharacterSkin>(won.ItemId, won.SkinId));

    m_View->SetActive(false);
    if (const auto onClose = std::exchange(m_OnCloseAction, {}))
        onClose();
}

COMPONENT(CardSequenceUIItem)
