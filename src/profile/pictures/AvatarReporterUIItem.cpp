#include "profile/pictures/AvatarReporterUIItem.h"

#include "core/reports/ReportTexts.h"
#include "core/settings/Settings.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "profile/pictures/ProfileIconManager.h"
#include "web/cache/GameDataManager.h"
#include "web/client/SlackMessage.h"
#include "web/client/WebClient.h"

static constexpr auto MODERATION_CHANNEL = "#moderation_reports";

/// Tells the moderators of a player's picture, and calls back if that fails.
static void ReportProfileAvatar(const std::string& playerId, const std::string& playerName,
                                std::function<void()> onFailure)
{
    using ReportTexts::Escape;
    const auto link = ProfileIconManager::AddressOf(playerId);
    const auto text = Format(
        "*Inappropriate avatar report by: {0} (`{1}`)*\n:bust_in_silhouette: {2} (`{3}`)\n:camera_with_flash: {4}",
        Escape(GameDataManager::PlayerName()), Escape(GameDataManager::PlayerId), Escape(playerName), Escape(playerId),
        Escape(link));

    const auto& deployment = *Settings::Deployment();
    const SlackMessage message{text, MODERATION_CHANNEL, deployment.ReportUsername, deployment.ReportIcon};
    WebClient::Instance()->PostToSlack(deployment.ReportWebHook, message, [onFailure](const std::string& result) {
        if (result != WebClient::POSTED)
            onFailure();
    });
}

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
    if (!m_Initialized || m_Reported)
        return;

    m_CurrentTime = 0;
    SetRequireConfirmation(!m_ConfirmRequired);
    if (m_ConfirmRequired)
        return;

    SetReported(true);
    ReportProfileAvatar(m_PlayerId, m_PlayerName, [self = Ref<AvatarReporterUIItem>(this), id = m_PlayerId] {
        if (self && self->m_PlayerId == id)
            self->SetReported(false); // so that the player can try again
    });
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
