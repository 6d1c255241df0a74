/*
 * Holds one shared ProfileIcon for each player asked for, and limits how many the queue downloads
 * at once. GetProfileIcon creates and queues an icon; RunQueue, started by OnStart, moves it into
 * a stream and calls its Download, which comes back here for the server's time and perhaps the
 * texture. The icon's state tells the loop when the stream is free again. Reports go their own
 * way, through WebClient.
 */
#include "profile/pictures/ProfileIconManager.h"

#include "core/reports/ReportTexts.h"
#include "core/settings/Settings.h"
#include "engine/base/Format.h"
#include "engine/http/Http.h"
#include "engine/http/PercentEncoding.h"
#include "engine/render/Texture.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"
#include "web/cache/GameDataManager.h"
#include "web/client/SlackMessage.h"
#include "web/client/WebClient.h"
#include "web/records/Session.h"

static constexpr auto MODERATION_CHANNEL = "#moderation_reports";

/// Waits for a reply, though not for ever: the request holds one of the few streams.
static Task Await(HttpHandle request)
{
    for (float elapsed = 0; !request->IsDone(); elapsed += Time::Delta)
    {
        // Abort doesn't leave the loop, which goes on until the request is done, so callers can
        // read the reply in either case.
        if (elapsed > Settings::Global()->ClientAPITimeout)
            request->Abort();
        co_await EndOfFrame();
    }
}

/// The picture, no larger than it may be.
static Picture Bounded(const Picture& picture)
{
    constexpr int MOST = ProfileIconManager::MAX_SIZE;
    // The longer side decides: if the limit were 256, a picture of 512 by 100 would be fitted, and
    // one of 256 by 256 returned as it is.
    return std::max(picture.Width, picture.Height) > MOST ? picture.Fitted(MOST) : picture;
}

std::string ProfileIconManager::AddressOf(const std::string& playerId)
{
    const auto& config = Settings::AppConfig();
    // The setting is a Format pattern, which takes the encoded id where it has {0}. Without a
    // config, the address is empty.
    return config ? Format(config->ProfileImageUrl.value_or(""), PercentEncode(playerId)) : "";
}

std::shared_ptr<ProfileIcon> ProfileIconManager::GetProfileIcon(const std::string& playerId, const Ref<Image>& image)
{
    if (playerId.empty() || !image)
    {
        Log::Error(playerId.empty() ? "Trying to get a profile icon for a null or empty player Id."
                                    : "Trying to get a profile icon for player, but no RawImage reference supplied.");
        return nullptr;
    }

    // For a new player this makes a null entry, and the reference lets the next lines fill it.
    // Later calls find the icon, share it and don't queue it again.
    auto& icon = m_ProfileIcons[playerId];
    if (!icon)
        icon = m_Queue.emplace_back(std::make_shared<ProfileIcon>(playerId));
    // Paints the image at once, with the kept or the default picture, while the icon waits for its
    // turn.
    icon->AddRawImageRef(image);
    return icon;
}

void ProfileIconManager::ClearQueue()
{
    // Icons that haven't begun leave the map as well. If they stayed, GetProfileIcon would find
    // them and not queue them again, so they would never get their turn.
    for (const auto& icon : std::exchange(m_Queue, {}))
        if (icon->State() == ProfileIconState::NotDownloaded)
            m_ProfileIcons.erase(icon->PlayerID());
}

void ProfileIconManager::SetProfileIconTexture(const std::string& playerId, const Asset<Texture>& texture,
                                               DateTime timeStamp)
{
    // For a player without an icon here nothing happens, and the device's copy isn't written
    // either.
    if (const auto found = m_ProfileIcons.find(playerId); found != m_ProfileIcons.end())
        found->second->SetIcon(texture, timeStamp);
}

void ProfileIconManager::ReportProfileAvatar(const std::string& playerId, const std::string& playerName,
                                             std::function<void()> onFailure)
{
    using ReportTexts::Escape;
    const auto link = AddressOf(playerId);
    // Names, ids and the link are escaped because they stand amid Slack's own markup.
    const auto text = Format(
        "*Inappropriate avatar report by: {0} (`{1}`)*\n:bust_in_silhouette: {2} (`{3}`)\n:camera_with_flash: {4}",
        Escape(GameDataManager::PlayerName()), Escape(GameDataManager::PlayerId), Escape(playerName), Escape(playerId),
        Escape(link));

    const auto& deployment = *Settings::Deployment();
    const SlackMessage message{text, MODERATION_CHANNEL, deployment.ReportUsername, deployment.ReportIcon};
    // Any result but POSTED counts as a failure. onFailure is called without a check, so it
    // mustn't be empty.
    WebClient::Instance()->PostToSlack(deployment.ReportWebHook, message, [onFailure](const std::string& result) {
        if (result != WebClient::POSTED)
            onFailure();
    });
}

void ProfileIconManager::OnStart()
{
    MonoSingleton::OnStart();
    StartTask(RunQueue());
}

Task ProfileIconManager::RunQueue()
{
    using enum ProfileIconState;
    // An icon that is checking the time or downloading keeps its stream; an error frees it just as
    // success does.
    const auto isOver = [](const auto& icon) { return icon->State() == Loaded || icon->State() == Error; };
    while (IsEnabled())
    {
        // Each pass takes at most one icon from the queue and frees at most one stream.
        if (!m_Queue.empty() && std::ssize(m_CurrentStreams) < m_MaxConcurrentStreams)
        {
            // An icon may have been started elsewhere while it waited, as by PictureSlot::Refresh.
            // It then leaves the queue without taking a stream.
            if (m_Queue.front()->State() == NotDownloaded)
                m_CurrentStreams.emplace_back(m_Queue.front())->Download(false);
            m_Queue.pop_front();
        }
        if (const auto over = std::ranges::find_if(m_CurrentStreams, isOver); over != m_CurrentStreams.end())
            m_CurrentStreams.erase(over);

        // Without work the loop looks again only after the interval, so a new icon may wait that
        // long. With work it runs once a frame.
        if (m_Queue.empty() && m_CurrentStreams.empty())
            co_await Seconds(m_QueueCheckInterval);
        else
            co_await EndOfFrame();
    }
}

// Starts its task at once: the limit on streams is kept by RunQueue alone, so a Download called
// from elsewhere isn't counted.
void ProfileIconManager::GetRemoteIconTimeStamp(const std::string& playerId, OnTimeStamp onSuccess, OnError onError)
{
    StartTask(StartGetRemoteIconTimeStamp(playerId, std::move(onSuccess), std::move(onError)));
}

void ProfileIconManager::GetRemoteIconTexture(const std::string& playerId, OnTexture onSuccess, OnError onError)
{
    StartTask(StartDownloadTexture(playerId, std::move(onSuccess), std::move(onError)));
}

// The parameters are taken by value, since the task runs on after the caller's own are gone.
Task ProfileIconManager::StartGetRemoteIconTimeStamp(std::string playerId, OnTimeStamp onSuccess, OnError onError)
{
    // A HEAD request brings the headers without the picture, which keeps the check cheap when
    // nothing is new.
    const auto request = Http::Head(AddressOf(playerId));
    co_await Await(request);
    // A reply without a readable time goes to onError, which ProfileIcon treats as having nothing
    // to fetch.
    const auto timeStamp = DateTime::Parse(request->Reply().Header("Last-Modified").value_or(""));
    timeStamp ? onSuccess(*timeStamp) : onError(request->Reply().Error);
}

Task ProfileIconManager::StartDownloadTexture(std::string playerId, OnTexture onSuccess, OnError onError)
{
    const auto request = Http::GetPicture(AddressOf(playerId));
    co_await Await(request);
    const auto& reply = request->Reply();
    // A reply may hold neither a picture nor an error, so a text is supplied for the log.
    if (!reply.Image)
        co_return onError(reply.Error.empty() ? "The reply is no picture" : reply.Error);
    // Bounded before it becomes a texture, so that the copy which SetIcon writes to the device is
    // bounded too.
    onSuccess(std::make_shared<const Texture>(Bounded(*reply.Image)));
}

COMPONENT(ProfileIconManager)
