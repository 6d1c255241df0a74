/*
 * Declares a form that joins a name field with the shared editor of clan terms; the outcome of a
 * founding arrives through an event, not as a return value.
 */
#pragma once

#include "engine/scene/Component.h"

class ClanTermsUIItem;
class InputField;
class Label;
struct Clan;

/// Where a player who has no clan founds one.
class ClanCreatorUIItem : public Component
{
public:
    DESCRIBE_AFTER(Component, ClanCreatorUIItem, m_Requirement, m_NameField, m_Terms, m_InitialMedalLimit, OnCreateClan)

private:
    void OnCreate() override;
    void OnEnable() override;

    void OnCreateClan();
    void OnClanCreated(const std::string& error, const std::shared_ptr<Clan>& clan);

    Ref<Label> m_Requirement;
    Ref<InputField> m_NameField;
    Ref<ClanTermsUIItem> m_Terms;
    // The medal limit that the form offers each time it is enabled.
    int32_t m_InitialMedalLimit = 0;
};
