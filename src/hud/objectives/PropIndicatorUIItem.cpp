#include "hud/objectives/PropIndicatorUIItem.h"

#include "core/text/GUIUtil.h"
#include "core/text/LocalisationManager.h"
#include "engine/animation/Animator.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"
#include "engine/ui/Label.h"
#include "ui/widgets/VlLocalize.h"

void PropIndicatorUIItem::Setup(Ref<PropBase> prop)
{
    Prop = prop;
    UpdateState(FuelContainerState::Closed, 0);
}

void PropIndicatorUIItem::UpdateState(FuelContainerState state, int32_t millisecondsLeft)
{
    switch (state)
    {
    case FuelContainerState::Closed:
        FuelRodState = FuelRodEventType::None;
        return Show(m_IncompleteText, ObjectiveMarkerType::Locked);
    case FuelContainerState::Extracting:
        SetColor(ObjectiveMarkerType::InProgress);
        m_ExtractedAt = Time::Now + millisecondsLeft / 1000.0;
        return ShowCountdown();
    case FuelContainerState::Jammed:
        Show(m_ExtractionStoppedText, ObjectiveMarkerType::Interrupted);
        return Flash();
    case FuelContainerState::Extracted:
        FuelRodState = FuelRodEventType::Extracted;
        Show(m_ExtractedText, ObjectiveMarkerType::InProgress);
        return Flash();
    default:
        return;
    }
}

void PropIndicatorUIItem::UpdateState(const FuelRodEvent& event)
{
    switch (event.Type)
    {
    case FuelRodEventType::Dropped:
        FuelRodState = event.Type;
        return Show(m_DisconnectedText, ObjectiveMarkerType::Interrupted);
    case FuelRodEventType::PickedUp:
        FuelRodState = FuelRodEventType::Extracted;
        Log::Info("SetConnected (Collected)");
        return Show(m_ConnectedText, ObjectiveMarkerType::InProgress);
    case FuelRodEventType::Deposited:
        FuelRodState = event.Type;
        return Show(m_CompletedText, ObjectiveMarkerType::Complete);
    default:
        return;
    }
}

void PropIndicatorUIItem::Flash() const
{
    if (m_Animator)
        m_Animator->Set("Flash", true);
}

void PropIndicatorUIItem::OnUpdate()
{
    Component::OnUpdate();
    if (m_ExtractedAt)
        ShowCountdown();
}

void PropIndicatorUIItem::Show(const std::string& key, ObjectiveMarkerType type)
{
    m_ExtractedAt.reset();
    m_IndicatorText->Object().Get<VlLocalize>()->SetKey(key);
    SetColor(type);
}

void PropIndicatorUIItem::ShowCountdown()
{
    const auto seconds = static_cast<int>(std::ceil(*m_ExtractedAt - Time::Now));
    if (seconds <= 0)
        return Show(m_ExtractingText, ObjectiveMarkerType::InProgress);
    m_IndicatorText->SetText(LocalisationManager::Get(m_ExtractingText) + " " + GUIUtil::FormatTimeS(seconds));
}

COMPONENT(PropIndicatorUIItem)
