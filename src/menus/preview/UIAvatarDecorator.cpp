#include "menus/preview/UIAvatarDecorator.h"

#include "engine/scene/ComponentClass.h"
#include "engine/world/ModelRenderer.h"

COMPONENT(UIAvatarDecorator)
