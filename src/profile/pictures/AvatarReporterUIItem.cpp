/*
 * Turns two presses within a time limit into one report. The first makes OnReport ask for
 * confirmation, OnUpdate withdraws the question when the time is up, and a second press before
 * that sends the report through ProfileIconManager.
 */
#include "profile/pictures/AvatarReporterUIItem.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "profile/pictures/ProfileIconManager.h"

void AvatarReporterUIItem::Initialize(std::string playerId, std::string playerName)
{
    m_PlayerId = std::move(playerId);
    m_PlayerName = std::move(playerName);
    m_Initialized = true;
    SetReported(false);
    SetRequireConfirmation(false);
}

void AvatarReporterUIItem::SetRequireConfirmation(bool isRequired)
{
    m_ConfirmRequired = isRequired;
    m_ConfirmationObject->SetActive(isRequired);
}

void AvatarReporterUIItem::SetReported(bool isReported)
{
    m_Reported = isReported;
    m_AvatarReportedObject->SetActive(isReported);
}

void AvatarReporterUIItem::OnReport()
{
    // Once reported, further presses are ignored until Initialize or a failed report clears the
    // mark.
    if (!m_Initialized || m_Reported)
        return;

    m_CurrentTime = 0;
    // Flips the flag: the first press sets it and returns below, while the second clears it and
    // goes on to the report.
    SetRequireConfirmation(!m_ConfirmRequired);
    if (m_ConfirmRequired)
        return;

    SetReported(true);
    // When a failure is told, the button may be gone or set up for another player, whose state
    // mustn't change.
    const auto offerAgain = [self = Ref<AvatarReporterUIItem>(this), id = m_PlayerId] {
        if (self && self->m_PlayerId == id)
            self->SetReported(false);
    };
    ProfileIconManager::ReportProfileAvatar(m_PlayerId, m_PlayerName, offerAgain);
}

void AvatarReporterUIItem::OnUpdate()
{
    Component::OnUpdate();
    if (!m_ConfirmRequired)
        return;

    m_CurrentTime += Time::Delta;
    if (m_CurrentTime >= m_ConfirmTimer)
        SetRequireConfirmation(false);
}

COMPONENT(AvatarReporterUIItem)
