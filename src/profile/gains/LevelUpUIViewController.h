#pragma once

#include "engine/scene/Asset.h"
#include "ui/views/BaseUIViewController.h"

struct AudioClip;
class Image;
class Label;

/// Tells the player of the levels that he has reached, and shows one by one what they unlock.
class LevelUpUIViewController : public BaseUIViewController<LevelUpUIViewController>
{
public:
    /// An item that a level unlocks.
    struct UnlockData
    {
        std::string Name;
        std::string Icon; ///< its name in the icon atlas
    };

    /// Takes note of a new level, with a fanfare if the menu is there.
    static void LevelUp(int level);

    /// Whether the player is still to be told of a level.
    static bool IsDue() { return !s_Reached.empty(); }

    /// Forgets the levels of which he wasn't told.
    static void Forget() { s_Reached.clear(); }

    /// Takes note of the characters and weapons that a level unlocks, or of one item.
    void CheckUnlocks(int level);
    void AddUnlock(std::string name, std::string icon) { m_Queue.push_back({std::move(name), std::move(icon)}); }

    /// Opens if the player is still to be told of a level.
    void OpenIfUnlocked();

    /// Whether an item is still to be shown, and takes the one that was noted last.
    bool HasUnlock() const { return !m_Queue.empty(); }
    UnlockData NextItem();

    /// Shows an item.
    void Setup(const UnlockData& item);

    DESCRIBE_AFTER(BaseUIViewController, LevelUpUIViewController, m_LevelText, m_LevelUpAudio, m_UnlockGroup,
                   m_CardName, m_CardIcon, OnNext)

private:
    void OnOpenStart() override;
    void OnNext();

    Ref<Label> m_LevelText;
    Asset<AudioClip> m_LevelUpAudio;
    Ref<SceneObject> m_UnlockGroup;
    Ref<Label> m_CardName;
    Ref<Image> m_CardIcon;

    std::vector<UnlockData> m_Queue;          ///< shown from the end
    static inline std::vector<int> s_Reached; ///< since the player last left it; a match may come before he can
};
