#pragma once

#include "engine/scene/Component.h"

class Image;
class Label;
class ProgressUIItem;
class TimedCounterUIItem;

/// The bar above the pages of the main menu: who the player is, how far he has come, and what he can spend.
class TopBarUIItem : public Component
{
public:
    /// Takes the player's balances as those from which later ones are counted.
    void RememberBalances();

    /// Shows all as it is now. Balances that have changed count to their new values.
    void Refresh();

    /// Shows the player's name as it is now.
    void UpdatePlayerName();

    DESCRIBE_AFTER(Component, TopBarUIItem, m_CreditsLabel, m_CreditsCounter, m_ThoriumLabel, m_ThoriumCounter,
                   m_PlayerName, m_ProfileIconTexture, m_MedalsLabel, m_RankLabel, m_RankIcon, m_LevelProgress,
                   m_LevelLabel)

private:
    void UpdatePlayerInfo();

    Ref<Label> m_CreditsLabel;
    Ref<TimedCounterUIItem> m_CreditsCounter;
    Ref<Label> m_ThoriumLabel;
    Ref<TimedCounterUIItem> m_ThoriumCounter;
    Ref<Label> m_PlayerName;
    Ref<Image> m_ProfileIconTexture;
    Ref<Label> m_MedalsLabel;
    Ref<Label> m_RankLabel;
    Ref<Image> m_RankIcon;
    Ref<ProgressUIItem> m_LevelProgress;
    Ref<Label> m_LevelLabel;

    int m_CurrentCredits = 0; ///< as last shown
    int m_CurrentThorium = 0;
};
