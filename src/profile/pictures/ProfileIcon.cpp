/*
 * Keeps one picture in step between the device, the server and the images that show it.
 * Construction reads the device's copy. Download asks ProfileIconManager for the server's time and
 * fetches the texture only if that time is later, after which SetIcon repaints the images and
 * writes the new copy. The manager's queue watches m_State to learn when this is over. Download
 * uses shared_from_this, so a shared_ptr has to own the object.
 */
#include "profile/pictures/ProfileIcon.h"

#include "engine/base/Format.h"
#include "engine/render/Texture.h"
#include "engine/ui/Image.h"
#include "profile/pictures/ProfileIconCache.h"
#include "profile/pictures/ProfileIconManager.h"

static void Show(Image& image, const Asset<Texture>& texture)
{
    image.SetPicture(texture);
    image.SetEnabled(static_cast<bool>(texture));
}

ProfileIcon::ProfileIcon(std::string playerId) : m_PlayerId(std::move(playerId))
{
    LoadFromCache();
}

void ProfileIcon::AddRawImageRef(const Ref<Image>& image)
{
    // An image is listed once, however often it is added.
    if (!image || std::ranges::find(m_RawImages, image) != m_RawImages.end())
        return;

    m_RawImages.push_back(image);
    RefreshRefImages();
}

void ProfileIcon::RemoveRawImageRef(const Ref<Image>& image)
{
    // An image that isn't in the list is left alone, as it may show another picture by now.
    if (image && std::erase(m_RawImages, image) > 0)
        Show(*image, ProfileIconManager::Instance()->DefaultProfileIcon());
}

void ProfileIcon::RefreshRefImages()
{
    // Images that no longer exist are dropped before the loop dereferences the rest.
    std::erase_if(m_RawImages, [](const Ref<Image>& image) { return !image; });
    for (const auto& image : m_RawImages)
        Show(*image, m_Icon);
}

void ProfileIcon::LoadFromCache()
{
    // Comes first, so that the default picture remains when the device has none to offer.
    m_Icon = ProfileIconManager::Instance()->DefaultProfileIcon();
    if (auto kept = ProfileIconCache::Read(m_PlayerId))
    {
        m_Icon = std::make_shared<const Texture>(std::move(kept->Image));
        m_TimeStamp = kept->TimeStamp;
    }
    RefreshRefImages();
}

DateTime ProfileIcon::GetCachedTimeStamp() const
{
    const auto kept = ProfileIconCache::Read(m_PlayerId);
    return kept ? kept->TimeStamp : DateTime();
}

void ProfileIcon::RemoveFromCache() const
{
    ProfileIconCache::Remove(m_PlayerId);
}

void ProfileIcon::SetIcon(const Asset<Texture>& texture, DateTime timeStamp)
{
    m_Icon = texture;
    m_TimeStamp = timeStamp;
    RefreshRefImages();
    // The texture is dereferenced here, so it can't be null.
    ProfileIconCache::Write(m_PlayerId, texture->Pixels(), timeStamp);
}

void ProfileIcon::Download(bool ignoreCache)
{
    if (m_State == ProfileIconState::DownloadingIcon)
        return Log::Error("Download cannot be called while a profile icon is already downloading. PlayerId:" +
                          m_PlayerId);
    // The default time is the earliest, so any later time from the server leads to a download.
    if (ignoreCache)
        m_TimeStamp = {};

    m_State = ProfileIconState::CheckingTimestamp;
    // The callbacks share ownership, so the icon lives until the reply even if the manager and the
    // slots have dropped it.
    const auto self = shared_from_this();
    ProfileIconManager::Instance()->GetRemoteIconTimeStamp(
        m_PlayerId, [self](DateTime timeStamp) { self->OnGetRemoteIconTimeStampSuccess(timeStamp); },
        [self](const std::string&) { self->m_State = ProfileIconState::Loaded; }); // most players have none
}

void ProfileIcon::OnGetRemoteIconTimeStampSuccess(DateTime timeStamp)
{
    // Equal times count as up to date: with 10:00 on both sides nothing is fetched, with 10:05 on
    // the server the texture is.
    m_State = m_TimeStamp < timeStamp ? ProfileIconState::DownloadingIcon : ProfileIconState::Loaded;
    if (m_State == ProfileIconState::Loaded)
        return;

    m_TimeStamp = timeStamp;
    const auto self = shared_from_this();
    const auto take = [self, timeStamp](const Asset<Texture>& texture) {
        self->m_State = ProfileIconState::Loaded;
        self->SetIcon(texture, timeStamp);
    };
    ProfileIconManager::Instance()->GetRemoteIconTexture(
        m_PlayerId, take, [self](const std::string& error) { self->OnDownloadFailed(error); });
}

void ProfileIcon::OnDownloadFailed(const std::string& error)
{
    // The server's time was taken over before the download began. Going back to the time of the
    // stored picture lets a later Download find the server's newer again.
    m_TimeStamp = GetCachedTimeStamp();
    m_State = ProfileIconState::Error;
    Log::Warning(
        Format("Failed to download profile icon for player {0}, with WebRequest error {1}", m_PlayerId, error));
}
