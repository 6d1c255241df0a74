#include "menus/missions/MissionMapUIItem.h"

#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"
#include "menus/common/MapDisplay.h"
#include "menus/missions/SinglePlayUIViewController.h"
#include "menus/missions/StarRatingUIItem.h"

void MissionMapUIItem::SetMapInfo(Mission mission)
{
    m_Mission = std::move(mission);
    m_MapNameText->SetText(MapDisplay::Name(*m_Mission.Map));
    MapDisplay::ShowBanner(*m_BackgroundImage, *m_Mission.Map);
    m_ComingSoon->SetActive(MapDisplay::IsComingSoon(*m_Mission.Map));
    m_MissionRating->SetRating(m_Mission.Stars);
    SetAvailable(m_Mission.IsUnlocked);
}

void MissionMapUIItem::SetAvailable(bool isAvailable)
{
    m_UnlockedGroup->SetActive(isAvailable);
    m_LockedGroup->SetActive(!isAvailable);
    m_Toggle->SetEnabled(isAvailable);
}

void MissionMapUIItem::Select()
{
    m_Toggle->SetOn(true);
}

void MissionMapUIItem::OnMissionToggle(bool isOn)
{
    if (isOn && m_Mission.IsUnlocked)
        SinglePlayUIViewController::Instance()->OnMapSelected(m_Mission);
}

COMPONENT(MissionMapUIItem)
