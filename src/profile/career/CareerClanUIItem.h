#pragma once

#include "engine/scene/Component.h"
#include "profile/pictures/PictureSlot.h"
#include "web/records/Profile.h"
#include "web/records/RecordEnumerations.h"

class ClanManager;
class Image;
class Label;
struct Clan;

/// The clan of a career's player, and what those above him in it can do to him.
class CareerClanUIItem : public Component
{
public:
    /// Shows the clan of a player, if he has one.
    void Show(const Models::Profile& profile);

    DESCRIBE_AFTER(Component, CareerClanUIItem, m_ClanGroup, m_ClanName, m_ClanIconTexture, m_ClanMemberType,
                   m_ViewClanButton, m_ClanPromoteButton, m_ClanDemoteButton, m_ClanKickButton, OnViewClan,
                   OnKickMember, OnDemoteMember, OnPromoteMember)

private:
    using Action = void (ClanManager::*)(const std::string& playerId);

    void OnEnable() override;
    void OnDisable() override;

    /// Does something to the player while a text tells of it, at once or after a question; and the text for a failure.
    void Act(Action action, std::string_view progressKey, std::string_view errorKey);
    void Confirm(std::string_view questionKey, void (CareerClanUIItem::*act)());

    void Kick();
    void PromoteToLeader();
    void OnActed(bool isDone, const std::shared_ptr<Clan>& clan);

    void OnViewClan();
    void OnKickMember();
    void OnDemoteMember();
    void OnPromoteMember();

    Ref<SceneObject> m_ClanGroup;
    Ref<Label> m_ClanName;
    Ref<Image> m_ClanIconTexture;
    Ref<Label> m_ClanMemberType;
    Ref<SceneObject> m_ViewClanButton;
    Ref<SceneObject> m_ClanPromoteButton;
    Ref<SceneObject> m_ClanDemoteButton;
    Ref<SceneObject> m_ClanKickButton;

    std::string m_PlayerId;
    std::string m_PlayerName;
    std::string m_ClanId;
    ClanRole m_Role{};
    std::string_view m_ErrorKey; ///< for the action that is on its way
    PictureSlot m_Emblem;
};
