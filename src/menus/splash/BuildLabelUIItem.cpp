#include "menus/splash/BuildLabelUIItem.h"

#include "core/settings/Settings.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"

void BuildLabelUIItem::OnCreate()
{
    Component::OnCreate();
    if (const auto& settings = Settings::Global())
        Object().Get<Label>()->SetText(settings->BuildText());
}

COMPONENT(BuildLabelUIItem)
