/*
 * Counts the lines one after another in a task, with a looping sound while a number grows and a
 * chime when it is done. The count runs once; later results, or one that comes while the panel is
 * hidden, are written at once. A tap or a disable during the count ends in IncrementXpValues,
 * which stops the task and writes the final values.
 */
#include "profile/gains/XPPanelUIItem.h"

#include "core/sound/AudioManager.h"
#include "core/text/LocalisationManager.h"
#include "engine/audio/AudioClip.h"
#include "engine/input/Input.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"
#include "engine/ui/Label.h"

static void Show(Label& line, int experience)
{
    line.SetText(LocalisationManager::Get("global.xp_x", experience));
}

void XPPanelUIItem::SetXPEarned(const PlayerMatchScoreData& result)
{
    if (m_AnimationPlayed || !Object().IsActiveInHierarchy())
        return SetValues(result);

    m_PlayerFinishedMatchData = result;
    StartTask(SequentiallyIncrementXpValues());
}

void XPPanelUIItem::SetValues(const PlayerMatchScoreData& result)
{
    m_PlayerFinishedMatchData = result;
    IncrementXpValues();
}

void XPPanelUIItem::IncrementXpValues()
{
    // Has to come first, or a running count would write smaller numbers over the final ones. A
    // result must be set, since value() throws without one.
    StopAllTasks();
    const auto& result = m_PlayerFinishedMatchData.value();
    Show(*m_Kills, result.KillsXp);
    Show(*m_Saves, result.SavesXp);
    Show(*m_Objectives, result.ObjectivesXp);
    Show(*m_Total, result.XPEarned);
    m_CountFinished = true;
}

Task XPPanelUIItem::SequentiallyIncrementXpValues()
{
    m_AnimationPlayed = true;
    m_CountFinished = false;
    const auto result = *m_PlayerFinishedMatchData;
    co_await IncrementXpValue(m_Kills, result.KillsXp);
    co_await IncrementXpValue(m_Saves, result.SavesXp);
    // The line above has already chimed once, so its sound is heard twice here.
    co_await Chime();
    co_await IncrementXpValue(m_Objectives, result.ObjectivesXp);
    co_await Chime();
    co_await IncrementXpValue(m_Total, result.XPEarned);
    m_CountFinished = true;
}

Task XPPanelUIItem::IncrementXpValue(Ref<Label> line, int value)
{
    AudioManager::Instance()->PlayGlobalSFX(m_XpEarningLoopSound, true);
    // At 4000 a second and 60 frames, a value of 150 shows as 0, 66, 132 and then 150. The minimum
    // of 1 keeps the loop from standing still when the step rounds down to 0.
    for (int shown = 0; shown < value; shown += std::max(static_cast<int>(Time::Delta * m_XpIncrementRate), 1))
    {
        Show(*line, shown);
        co_await NextFrame();
    }
    Show(*line, value);
    co_await Chime();
}

Task XPPanelUIItem::Chime()
{
    AudioManager::Instance()->StopGlobalSFX();
    if (!m_XpEarningLoopFinishedSound)
        co_return;

    AudioManager::Instance()->PlayGlobalSFX(m_XpEarningLoopFinishedSound);
    co_await Seconds(m_XpEarningLoopFinishedSound->Length);
}

void XPPanelUIItem::OnUpdate()
{
    Component::OnUpdate();
    const auto touches = Input::Touches();
    if (!IsCounting() || touches.empty() || touches.front().TapCount <= 0)
        return;

    AudioManager::Instance()->StopGlobalSFX();
    AudioManager::Instance()->PlayGlobalSFX(m_XpEarningLoopFinishedSound);
    IncrementXpValues();
}

void XPPanelUIItem::OnDisable()
{
    Component::OnDisable();
    if (!IsCounting())
        return;

    // Stopping the tasks doesn't end the looping sound, so it is stopped here by itself.
    if (const auto audio = AudioManager::Instance())
        audio->StopGlobalSFX();
    IncrementXpValues();
}

COMPONENT(XPPanelUIItem)
