#include "hud/banners/EventBannerUIViewController.h"

#include "avatar/players/LocalAvatar.h"
#include "core/flow/GameManager.h"
#include "core/settings/Settings.h"
#include "core/settings/SmartShooterSettings.h"
#include "core/sound/AudioManager.h"
#include "core/sound/EventAudio.h"
#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "hud/banners/BannerUIItem.h"
#include "hud/scores/ScoreCounterUIViewController.h"
#include "match/states/ModeRules.h"

static constexpr float MULTI_KILL_SECONDS = 0.5f;
static constexpr float RIVALRY_SECONDS = 0.75f;
static constexpr float SUDDEN_DEATH_SECONDS = 3;

static const std::map<PlayerScoreType, Asset<AudioClip> EventAudio::*> MULTI_KILLS{
    {PlayerScoreType::DoubleKill, &EventAudio::DoubleKill},
    {PlayerScoreType::TripleKill, &EventAudio::TripleKill},
    {PlayerScoreType::QuadKill, &EventAudio::QuadKill},
    {PlayerScoreType::MegaKill, &EventAudio::MegaKill},
    {PlayerScoreType::UberKill, &EventAudio::UberKill}};

std::string_view EventBannerUIViewController::ResultKey(TeamID winner)
{
    const auto& game = *GameManager::GameState();
    switch (ModeRules::OfMatch().Rivals)
    {
    case Rivals::Everyone:
        return {};
    case Rivals::OtherTeam:
        if (winner == TeamID::None)
            return "hud.eom.tie";
        return game.MyAvatar && game.MyAvatar->Team() == winner ? "hud.your_team_won" : "hud.your_team_lost";
    case Rivals::Infected:
        return winner == TeamID::Infected ? "hud.infected_won" : "hud.survivors_won";
    default:
        return "hud.game_over";
    }
}

void EventBannerUIViewController::SetMessage(const std::string& message, float displayTime) const
{
    m_Banner->Show(message, displayTime);
}

void EventBannerUIViewController::OnPlayerDied(const PlayerDiedEvent& event)
{
    const auto& death = event.DeathData;
    const auto game = GameManager::GameState();
    if (death.BodyPart != BodyPart::Head || !game->IsMe(death.AttackerPhotonNumber) ||
        game->IsMe(death.VictimPhotonNumber))
        return;
    SetMessage(LocalisationManager::Get("hud.headshot"), m_HeadShotTimer);
    if (const auto& sound = Settings::SmartShooter()->HeadShotAudio)
        AudioManager::Instance()->PlayGlobalSFX(sound);
}

void EventBannerUIViewController::OnPlayerScore(const PlayerScoreEvent& event)
{
    const auto sound = MULTI_KILLS.find(event.ScoreData.ScoreType);
    if (sound == MULTI_KILLS.end() || !GameManager::GameState()->IsMe(event.ScoreData.AwardedPhotonNumber))
        return;
    SetMessage(ScoreCounterUIViewController::GetPrettyPrint(sound->first), MULTI_KILL_SECONDS);
    AudioManager::Instance()->PlayGlobalSFX((*m_EventAudio).*sound->second);
}

void EventBannerUIViewController::OnPlayerDominated(const PlayerDominatedEvent& event)
{
    if (GameManager::GameState()->IsMe(event.AttackerPhotonNumber))
        SetMessage(LocalisationManager::Get("hud.domination"), RIVALRY_SECONDS);
}

void EventBannerUIViewController::OnPlayerRevenged(const PlayerRevengedEvent& event)
{
    if (GameManager::GameState()->IsMe(event.AttackerPhotonNumber))
        SetMessage(LocalisationManager::Get("hud.revenge"), RIVALRY_SECONDS);
}

void EventBannerUIViewController::OnSuddenDeath(const SuddenDeathEvent&)
{
    const auto me = GameManager::GameState()->MyAvatar;
    if (GameManager::IsMultiplayer() && me && me->IsDead) // the living see it below their scores
        SetMessage(LocalisationManager::Get("hud.sudden_death"), SUDDEN_DEATH_SECONDS);
}

void EventBannerUIViewController::OnRoundComplete(const RoundCompleteEvent& event)
{
    if (!event.IsMatchComplete || !GameManager::IsMultiplayer())
        return;
    if (const auto key = ResultKey(event.WinningTeam); !key.empty())
        SetMessage(LocalisationManager::Get(key));
}

COMPONENT(EventBannerUIViewController)
