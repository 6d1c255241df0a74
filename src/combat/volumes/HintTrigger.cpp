#include "combat/volumes/HintTrigger.h"

#include "avatar/input/PlayDevice.h"
#include "engine/scene/ComponentClass.h"
#include "hud/hints/HintsUIViewController.h"
#include "match/flow/MultiplayerGameState.h"

void HintTrigger::OnCreate()
{
    TriggerVolume::OnCreate();
    const auto hints = HintsUIViewController::Instance();
    if (hints && m_ShowOnce && !m_HintName.empty() && hints->IsRead(m_HintName))
        Object().SetActive(false);
}

void HintTrigger::OnPlayerEnter()
{
    const auto match = MultiplayerGameState::Current();
    const auto hints = HintsUIViewController::Instance();
    if (!hints || !match || match->GameMode() != GameMode::Training)
        return;
    hints->Setup(PlayDevices::TextFor(m_HintText), m_DisplayTimeInSeconds);
    if (!m_ShowOnce)
        return;
    Object().SetActive(false);
    if (m_HintName.empty())
        return Log::Warning(Format("{0} doesn't have hint name set. Read -state cannot be stored.", Object().Name));
    hints->HintRead(m_HintName);
}

COMPONENT(HintTrigger)
