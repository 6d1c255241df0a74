#include "hud/scores/ScoreCounterUIViewController.h"

#include "core/flow/GameManager.h"
#include "core/text/LocalisationManager.h"
#include "engine/render/Texture.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"

static const std::map<PlayerScoreType, std::string_view> FEATS{
    {PlayerScoreType::HeadshotKill, "hud.headshot"},
    {PlayerScoreType::PlayerSave, "hud.player_save"},
    {PlayerScoreType::Domination, "hud.domination"},
    {PlayerScoreType::Revenge, "hud.revenge"},
    {PlayerScoreType::LastManStanding, "hud.last_man_standing"},
    {PlayerScoreType::FirstInfection, "hud.first_infection"},
    {PlayerScoreType::InfectionSurvival, "hud.infection_survived"},
    {PlayerScoreType::DoubleKill, "hud.double_kill"},
    {PlayerScoreType::TripleKill, "hud.triple_kill"},
    {PlayerScoreType::QuadKill, "hud.quad_kill"},
    {PlayerScoreType::MegaKill, "hud.mega_kill"},
    {PlayerScoreType::UberKill, "hud.uber_kill"}};

std::string ScoreCounterUIViewController::GetPrettyPrint(PlayerScoreType type)
{
    const auto feat = FEATS.find(type);
    return feat != FEATS.end() ? LocalisationManager::Get(feat->second) : Format("{0}", type);
}

void ScoreCounterUIViewController::OnPlayerScore(const PlayerScoreEvent& event)
{
    const auto& score = event.ScoreData;
    if (!GameManager::GameState()->IsMe(score.AwardedPhotonNumber) || score.ScoreEarned < 1)
        return;
    if (FEATS.contains(score.ScoreType))
        m_SpecialScorePrefab->Instantiate(m_ScoreParent)->Get<Label>()->SetText(GetPrettyPrint(score.ScoreType));
    for (const auto& [type, picture] : m_Badges)
    {
        if (type != score.ScoreType)
            continue;
        const auto badge = m_BadgePrefab->Instantiate(m_BadgeContainer);
        badge->Get<Image>()->SetPicture(picture);
        badge->DestroyAfter(m_ScoreDisplayTime);
    }
    m_CurrentScore += score.ScoreEarned;
    StopTask(m_Display);
    m_Display = StartTask(StartScoreDisplay());
}

Task ScoreCounterUIViewController::StartScoreDisplay()
{
    m_AccumulatedScoreText->SetText(Format("+{0}", m_CurrentScore));
    m_Streak->SetActive(true);
    co_await Seconds(m_ScoreDisplayTime);
    for (const auto& feat : m_ScoreParent->Children())
        feat->Destroy();
    m_CurrentScore = 0;
    m_Streak->SetActive(false);
}

COMPONENT(ScoreCounterUIViewController)
