#pragma once

#include "core/util/MonoSingleton.h"
#include "profile/pictures/ProfileIcon.h"

#include <deque>
#include <map>

/// Has the pictures of all players that the game shows. Each is seen at once as the device keeps it, and is compared
/// with the server's once in a run, a few at a time.
class ProfileIconManager : public MonoSingleton<ProfileIconManager>
{
public:
    static constexpr int MAX_SIZE = 256; ///< pixels of a picture's longer side

    using OnTimeStamp = std::function<void(DateTime)>;
    using OnTexture = std::function<void(const Asset<Texture>&)>;
    using OnError = std::function<void(const std::string&)>;

    /// Lets an image show the picture of a player or clan; null without either. See PictureSlot for changing players.
    std::shared_ptr<ProfileIcon> GetProfileIcon(const std::string& playerId, const Ref<Image>& image);

    /// Forgets the pictures whose turn hasn't come.
    void ClearQueue();

    /// Replaces a picture that is in use.
    void SetProfileIconTexture(const std::string& playerId, const Asset<Texture>& texture, DateTime timeStamp);

    /// What stands for a player without a picture; may be missing.
    const Asset<Texture>& DefaultProfileIcon() const { return m_DefaultTexture; }

    /// Ask the server when it got a player's picture, and for the picture.
    void GetRemoteIconTimeStamp(const std::string& playerId, OnTimeStamp onSuccess, OnError onError);
    void GetRemoteIconTexture(const std::string& playerId, OnTexture onSuccess, OnError onError);

    /// Tells the moderators of a player's picture, and calls back if that fails.
    static void ReportProfileAvatar(const std::string& playerId, const std::string& playerName,
                                    std::function<void()> onFailure);

    /// Where the server has a player's picture.
    static std::string AddressOf(const std::string& playerId);

    DESCRIBE_AFTER(MonoSingleton, ProfileIconManager, m_DefaultTexture, m_QueueCheckInterval, m_MaxConcurrentStreams)

private:
    void OnStart() override;

    Task RunQueue();
    static Task StartGetRemoteIconTimeStamp(std::string playerId, OnTimeStamp onSuccess, OnError onError);
    static Task StartDownloadTexture(std::string playerId, OnTexture onSuccess, OnError onError);

    Asset<Texture> m_DefaultTexture;
    float m_QueueCheckInterval = 1; ///< seconds between looks at an empty queue
    int m_MaxConcurrentStreams = 3;

    std::map<std::string, std::shared_ptr<ProfileIcon>> m_ProfileIcons;
    std::deque<std::shared_ptr<ProfileIcon>> m_Queue;
    std::vector<std::shared_ptr<ProfileIcon>> m_CurrentStreams; ///< those that the queue has begun
};
