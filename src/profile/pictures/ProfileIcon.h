#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Ref.h"
#include "engine/scene/Asset.h"

#include <memory>
#include <vector>

class Image;
class Texture;

/// How far a picture is compared with the server's.
enum class ProfileIconState
{
    NotDownloaded,
    CheckingTimestamp,
    DownloadingIcon,
    Loaded,
    Error
};

/// The picture of a player or clan, and the images that show it. An image is disabled while it has none to show.
class ProfileIcon : public std::enable_shared_from_this<ProfileIcon>
{
public:
    /// Begins with what the device keeps of it.
    explicit ProfileIcon(std::string playerId);

    const std::string& PlayerID() const { return m_PlayerId; }
    ProfileIconState State() const { return m_State; }
    const Asset<Texture>& Icon() const { return m_Icon; }

    /// Let an image show it, and give the image the default picture again.
    void AddRawImageRef(const Ref<Image>& image);
    void RemoveRawImageRef(const Ref<Image>& image);

    /// Fetches the server's picture if that is newer, or in any case.
    void Download(bool ignoreCache);

    /// Shows and keeps another picture, which the server got at a time.
    void SetIcon(const Asset<Texture>& texture, DateTime timeStamp);

    /// Takes what the device keeps; its time, which is the earliest without a picture; and lets the device forget it.
    void LoadFromCache();
    DateTime GetCachedTimeStamp() const;
    void RemoveFromCache() const;

private:
    void RefreshRefImages();
    void OnGetRemoteIconTimeStampSuccess(DateTime timeStamp);
    void OnDownloadFailed(const std::string& error);

    std::string m_PlayerId;
    ProfileIconState m_State = ProfileIconState::NotDownloaded;
    Asset<Texture> m_Icon;
    DateTime m_TimeStamp; ///< of the picture that it has
    std::vector<Ref<Image>> m_RawImages;
};
