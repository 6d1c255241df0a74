#pragma once

#include "engine/scene/Component.h"
#include "web/records/RecordEnumerations.h"

class InputField;
class Toggle;

/// What a clan's founder chooses and its leaders can change: the motto, the medals that it takes to join, and who may.
class ClanTermsUIItem : public Component
{
public:
    /// Starts from some terms.
    void Show(const std::string& motto, int32_t medalsRequired, ClanInviteType inviteType);

    /// Whether the motto is short enough; if not, the player is told and it is cut.
    bool CheckMotto() const;

    /// The medals as their field has them, where the player may type; none, and a warning, when that is no number.
    std::optional<int32_t> ReadMedals() const;

    /// What is chosen; the medals as the buttons have set them.
    std::string Motto() const;
    int32_t MedalsRequired() const { return m_MedalLimit; }
    ClanInviteType InviteType() const;

    DESCRIBE_AFTER(Component, ClanTermsUIItem, m_MottoField, m_MedalLimitField, m_InviteTypes, m_MinimumMedalLimit,
                   m_MaximumMedalLimit, OnStepLimit)

private:
    void OnStepLimit(int steps);

    Ref<InputField> m_MottoField;
    Ref<InputField> m_MedalLimitField;
    std::map<ClanInviteType, Ref<Toggle>> m_InviteTypes;
    int32_t m_MinimumMedalLimit = 0;
    int32_t m_MaximumMedalLimit = 0;
    int32_t m_MedalLimit = 0;
};
