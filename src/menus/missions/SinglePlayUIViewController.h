#pragma once

#include "engine/scene/Asset.h"
#include "menus/missions/Mission.h"
#include "net/client/RoomCallbacks.h"
#include "ui/views/BaseUIViewController.h"

class Image;
class Label;
class ScrollView;
class StarRatingUIItem;
class Template;
class Texture;

/// The missions as a path from map to map, what the chosen one asks for, and the way into it.
class SinglePlayUIViewController : public BaseUIViewController<SinglePlayUIViewController>
{
public:
    /// Shows a mission as the one to play.
    void OnMapSelected(const Mission& mission);

    UIGroup Group() const override { return UIGroup::MainMenuItem; }
    std::set<UITag> Tags() const override { return {UITag::MissionsList}; }

    DESCRIBE_AFTER(BaseUIViewController, SinglePlayUIViewController, m_MissionListContainer, m_MissionTemplate,
                   m_MissionListLineRight, m_MissionListLineLeft, m_PlayButton, m_MissionName, m_MissionBanner,
                   m_MissionRating, m_ObjectiveTemplate, m_MissionObjectiveContainer, OnStartMission)

private:
    using Self = SinglePlayUIViewController;

    void OnCreate() override;
    void OnStart() override;
    void OnOpenStart() override;
    void OnOpenFinish() override;

    void Populate();
    void ScrollToFirstMission() const;

    /// Removes the objectives that are shown.
    void ClearData();

    void OnStartMission();
    void ShowProgress();
    void OnRoomEnterFailed(RoomEnterFailureCause cause);
    void OnDisconnected(Realtime::DisconnectCause cause);
    void EndStart();
    void ReturnMainMenu();

    Ref<ScrollView> m_MissionListContainer; ///< its content is the group of the missions' switches
    Asset<Template> m_MissionTemplate;
    Asset<Template> m_MissionListLineRight; ///< leads on to the next mission, as does the other by turns
    Asset<Template> m_MissionListLineLeft;
    Ref<SceneObject> m_PlayButton;
    Ref<Label> m_MissionName;
    Ref<Image> m_MissionBanner;
    Ref<StarRatingUIItem> m_MissionRating;
    Asset<Template> m_ObjectiveTemplate;
    Ref<SceneObject> m_MissionObjectiveContainer;

    std::shared_ptr<const Models::Map> m_SelectedMap;
    std::vector<Asset<Texture>> m_Banners; ///< loaded early: all at once would hold up the opening
    bool m_MissionStarting = false;
};
