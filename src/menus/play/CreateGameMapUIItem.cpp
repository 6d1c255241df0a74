/*
 * Fills the card of one map and leaves it to the card's switch alone to hold whether it is chosen.
 */
#include "menus/play/CreateGameMapUIItem.h"

#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"
#include "menus/common/MapDisplay.h"

void CreateGameMapUIItem::SetMapInfo(std::shared_ptr<const Models::Map> map)
{
    // Null stands for a random map, so each use below tests m_Map first.
    m_Map = std::move(map);
    m_MapNameText->SetText(m_Map ? MapDisplay::Name(*m_Map) : LocalisationManager::Get("global.map.random"));
    m_Map ? MapDisplay::ShowBanner(*m_BackgroundImage, *m_Map) : MapDisplay::ShowRandomBanner(*m_BackgroundImage);

    const bool isComingSoon = m_Map && MapDisplay::IsComingSoon(*m_Map);
    m_ComingSoon->SetActive(isComingSoon);
    m_Toggler->SetEnabled(!isComingSoon);
}

bool CreateGameMapUIItem::IsSelected() const
{
    return m_Toggler->IsOn();
}

void CreateGameMapUIItem::PreEnable()
{
    // Goes through the switch, so IsSelected agrees at once.
    m_Toggler->SetOn(true);
}

COMPONENT(CreateGameMapUIItem)
