#pragma once

#include "social/records/PartyMessages.h"
#include "ui/widgets/BaseUITab.h"

class MultiplayUITab;
class PartyChoiceUIItem;

/// Where the player makes a party.
class CreatePartyUITab : public BaseUITab
{
public:
    void Enable() override;
    void Disable() override;

    /// Goes back to any map and a public game; the mode stays.
    void ResetFields();

    DESCRIBE_AFTER(BaseUITab, CreatePartyUITab, m_MultiplayTab, m_Choice, OnCreateParty)

private:
    void OnCreateParty();
    void CreatePartyInRegion();

    Ref<MultiplayUITab> m_MultiplayTab;
    Ref<PartyChoiceUIItem> m_Choice;
    PartyConfig m_Config{.IsPublic = true, .GameMode = EnumName(GameMode::Elimination)}; ///< with which it next opens
};
