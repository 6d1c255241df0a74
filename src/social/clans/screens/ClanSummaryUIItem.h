#pragma once

#include "engine/scene/Component.h"

class Label;
struct Clan;

/// A clan in short: in a result of the search, above its chat, and in its profile.
class ClanSummaryUIItem : public Component
{
public:
    /// Shows a clan, and what is to be said of the number of its members.
    void Show(const Clan& clan, std::string memberCount) const;

    DESCRIBE_AFTER(Component, ClanSummaryUIItem, m_NameLabel, m_MottoLabel, m_ScoreLabel, m_MemberCountLabel,
                   m_ClanTypeLabel)

private:
    Ref<Label> m_NameLabel;
    Ref<Label> m_MottoLabel;
    Ref<Label> m_ScoreLabel;
    Ref<Label> m_MemberCountLabel;
    Ref<Label> m_ClanTypeLabel;
};
