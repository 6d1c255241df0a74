#include "menus/preview/UIWeaponDecorator.h"

#include "engine/scene/ComponentClass.h"
#include "engine/world/ModelRenderer.h"

COMPONENT(UIWeaponDecorator)
