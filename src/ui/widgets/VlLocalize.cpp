/*
 * Writes the text for m_Key into the label, which must be on the same object, whenever the key is
 * set or the component enabled.
 */
#include "ui/widgets/VlLocalize.h"

#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"

void VlLocalize::OnEnable()
{
    Component::OnEnable();
    // A label that was hidden during a change of language catches up here.
    ForceLocalize();
}

void VlLocalize::SetKey(std::string key)
{
    m_Key = std::move(key);
    ForceLocalize();
}

void VlLocalize::ForceLocalize() const
{
    if (!m_Key.empty())
        Object().Get<Label>()->SetText(LocalisationManager::Get(m_Key));
}

COMPONENT(VlLocalize)
