/*
 * Declares the view in which the settings of the player's party are edited; cancelling closes it
 * without sending anything, so the party keeps what it had.
 */
#pragma once

#include "ui/views/BaseUIViewController.h"

class PartyChoiceUIItem;

/// Where the host changes what his party plays.
class PartyConfigurationUIViewController : public BaseUIViewController<PartyConfigurationUIViewController>
{
public:
    UIGroup Group() const override { return UIGroup::MainMenuItem; }

    DESCRIBE_AFTER(BaseUIViewController, PartyConfigurationUIViewController, m_Choice, OnConfigDone,
                   OnCancelButtonPress)

private:
    void OnOpenStart() override;
    void OnConfigDone();
    void OnCancelButtonPress() { Close(); }

    Ref<PartyChoiceUIItem> m_Choice;
};
