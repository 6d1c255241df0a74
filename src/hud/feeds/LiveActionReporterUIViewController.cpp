/*
 * Turns match events into lines for m_Feed. The handlers choose a localisation key and pass it
 * with photon numbers to Report or ReportRivals, which drop the line if a player named in it has
 * no avatar. Deaths go through IsNews first, then through a switch on their type. Whatever remains
 * ends in EnqueueMessage, which fuel rod lines and the test button call directly.
 */
#include "hud/feeds/LiveActionReporterUIViewController.h"

#include "avatar/players/BaseAvatar.h"
#include "combat/kits/BaseDeployable.h"
#include "combat/kits/KitManager.h"
#include "core/flow/GameManager.h"
#include "core/text/CatalogueTexts.h"
#include "core/text/LocalisationManager.h"
#include "engine/render/TextMarkup.h"
#include "engine/scene/ComponentClass.h"
#include "hud/feeds/FeedUIItem.h"
#include "match/states/ModeRules.h"
#include "web/cache/GameDataManager.h"

// Types that are not listed, such as PickedUp or Jammed, add no line to the feed.
static const std::map<FuelRodEventType, std::string_view> FUEL_ROD_LINES{
    {FuelRodEventType::Extracted, "hud.live_action.fuel_rod_extracted"},
    {FuelRodEventType::Dropped, "hud.live_action.fuel_rod_dropped"},
    {FuelRodEventType::Deposited, "hud.live_action.fuel_rod_deposited"}};

// The result may be null, so callers test it before they go on to names or teams.
static Ref<BaseAvatar> Avatar(uint8_t photonNumber)
{
    return GameManager::GameState()->FindAvatar(photonNumber);
}

// Escaped, because the name goes into text that carries markup: a tag typed into a name must not
// be read as one of the feed's own.
static std::string PlainName(const BaseAvatar& avatar)
{
    return EscapeMarkup(avatar.CharacterState->PlayerName);
}

/// Whether a death is news: where the infected come in droves, theirs are not.
static bool IsNews(const PhotonPlayerDeath& death)
{
    const auto victim = Avatar(death.VictimPhotonNumber);
    const auto attacker = Avatar(death.AttackerPhotonNumber);
    // Number 0 means that nobody did it, which is still news. Another number without an avatar is
    // not, as the line could not name the attacker.
    if (GameManager::IsTraining() || !victim || (death.AttackerPhotonNumber != 0 && !attacker))
        return false;
    const auto& rules = ModeRules::OfMatch();
    // In a versus mode with waves, a survivor killed by the infected gets no line either. In other
    // wave modes he does.
    if (rules.HasWaves && rules.IsVersus() && attacker && attacker->Team() == TeamID::Infected)
        return false;
    return victim->Team() != TeamID::Infected || !rules.HasWaves;
}

/// What follows the line of an explosion: the name of the kit, if that is still known.
static std::string KitSuffix(int32_t itemId)
{
    // The kit is found by way of the deployable, so once that is gone the suffix is empty. The
    // leading space belongs to it, because Report appends it directly to the sentence.
    const auto deployable = GameManager::GameState()->KitManager().GetDeployable(itemId);
    const auto kit = deployable ? GameDataManager::Kits.Find(deployable->KitId) : nullptr;
    return kit ? " [" + CatalogueTexts::Name(kit->Name) + "]" : "";
}

// Each line this class adds comes through here, so none skips the call to HurryIfCrowded.
void LiveActionReporterUIViewController::EnqueueMessage(std::string content) const
{
    m_Feed->Enqueue({std::move(content)});
    m_Feed->HurryIfCrowded();
}

void LiveActionReporterUIViewController::EnqueueDeath(const PhotonPlayerDeath& death) const
{
    if (!IsNews(death))
        return;
    const auto victim = death.VictimPhotonNumber;
    const auto attacker = death.AttackerPhotonNumber;
    // The attacker may still be 0 here, since IsNews lets that pass. Each case that names him has
    // to deal with it.
    switch (death.DeathType)
    {
    case PlayerDeathType::None:
        return Log::Warning("Player deathtype none sent to event stream!");
    case PlayerDeathType::Disconnected:
        return Report("hud.live_action.x_quit", victim);
    case PlayerDeathType::Suicided:
        // Names the attacker if one was sent, otherwise the victim, so that 0 is not looked up as
        // a player.
        return Report("hud.live_action.x_suicided", attacker != 0 ? attacker : victim);
    case PlayerDeathType::Killed:
        // A kill without an attacker has no one to put first, so it falls through: attacker 0 and
        // victim 3 give the line that 3 fell over.
        if (attacker != 0)
            return Report("hud.live_action.x_killed_y", attacker, victim);
        [[fallthrough]];
    case PlayerDeathType::Falling:
        return Report("hud.live_action.x_fell_over", victim);
    case PlayerDeathType::Crushed:
        return Report("hud.live_action.x_was_crushed", victim);
    case PlayerDeathType::Exploded:
        // Somebody caught in his own explosion is named once, and without the kit. With attacker 2
        // and victim 5 both are named, the attacker first, and the kit follows.
        if (attacker == 0 || attacker == victim)
            return Report("hud.live_action.x_exploded", victim);
        return Report("hud.live_action.x_exploded_y", attacker, victim, KitSuffix(death.ItemId));
    default:
        return;
    }
}

std::string LiveActionReporterUIViewController::ColouredPlayerName(uint8_t photonNumber) const
{
    const auto avatar = Avatar(photonNumber);
    // The missing avatar is tested first, as the later conditions read from it. The local player
    // keeps his own colour whatever his team, and a team other than Alpha takes the infected
    // colour.
    const auto& colour = !avatar || avatar->IsMe           ? m_LocalPlayerHexColor
                         : avatar->Team() == TeamID::Alpha ? m_SurvivorsHexColor
                                                           : m_InfectedHexColor;
    // The hash sign is supplied here, so the colour fields must hold the bare digits. Report has
    // already found its avatars, so the text for an unknown player matters to direct callers only.
    return Format("<color=#{0}>{1}</color>", colour,
                  avatar ? PlainName(*avatar) : LocalisationManager::Get("global.player_unknown"));
}

void LiveActionReporterUIViewController::OnTestButtonPressed()
{
    EnqueueMessage(Format("This is test message {0}", ++m_TestValue));
}

void LiveActionReporterUIViewController::OnMatchStart(const MatchStartEvent&)
{
    m_Feed->RefreshQueues();
}

void LiveActionReporterUIViewController::OnPlayerJoined(const PlayerJoinedEvent& event)
{
    const auto avatar = Avatar(event.PhotonNumber);
    // Arrivals are told only for Alpha, and only in Scavenge.
    if (avatar && avatar->Team() == TeamID::Alpha && GameManager::GameState()->GameMode() == GameMode::Scavenge)
        Report("hud.live_action.x_joined", event.PhotonNumber);
}

void LiveActionReporterUIViewController::OnPlayerSaved(const PlayerSavedEvent& event)
{
    // The order of the numbers follows the key: the one who was saved comes first, his rescuer
    // second.
    Report("hud.live_action.x_was_saved_by_y", event.SavedPhotonNumber, event.SavedByPhotonNumber);
}

void LiveActionReporterUIViewController::OnPlayerDominated(const PlayerDominatedEvent& event)
{
    ReportRivals("hud.x_is_donimating_y", event.AttackerPhotonNumber, event.VictimPhotonNumber);
}

void LiveActionReporterUIViewController::OnPlayerRevenged(const PlayerRevengedEvent& event)
{
    ReportRivals("hud.x_got_revenge_on_y", event.AttackerPhotonNumber, event.VictimPhotonNumber);
}

void LiveActionReporterUIViewController::OnPlayerKnockdown(const PlayerKnockdownEvent& event)
{
    Report("hud.live_action.x_is_knocked_down", event.PhotonNumber);
}

void LiveActionReporterUIViewController::OnPlayerRevived(const PlayerRevivedEvent& event)
{
    // A player who is given as his own reviver got up without help: 4 revived by 4 reads as 4
    // standing up.
    if (event.RevivedByPhotonNumber == event.PhotonNumber)
        Report("hud.live_action.x_stood_up", event.PhotonNumber);
    else
        Report("hud.live_action.x_was_revived_by_y", event.PhotonNumber, event.RevivedByPhotonNumber);
}

void LiveActionReporterUIViewController::OnFuelRodEvent(const FuelRodEvent& event)
{
    if (const auto line = FUEL_ROD_LINES.find(event.Type); line != FUEL_ROD_LINES.end())
        EnqueueMessage(LocalisationManager::Get(line->second));
}

void LiveActionReporterUIViewController::Report(std::string_view key, uint8_t first, std::optional<uint8_t> second,
                                                const std::string& suffix) const
{
    // What counts is whether a second player was given, not his number: a 0 passed as second is
    // looked up like any other. With no second, the text gets an empty string in his place. The
    // suffix is added after the lookup and so is not translated.
    if (Avatar(first) && (!second || Avatar(*second)))
        EnqueueMessage(
            LocalisationManager::Get(key, ColouredPlayerName(first), second ? ColouredPlayerName(*second) : "") +
            suffix);
}

void LiveActionReporterUIViewController::ReportRivals(std::string_view key, uint8_t attacker, uint8_t victim) const
{
    // Both avatars are needed, since the names are read straight from them.
    if (const auto first = Avatar(attacker), second = Avatar(victim); first && second)
        EnqueueMessage(LocalisationManager::Get(key, PlainName(*first), PlainName(*second)));
}

COMPONENT(LiveActionReporterUIViewController)
