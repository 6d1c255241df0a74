#include "menus/preview/UIWeaponDecorator.h"

#include "core/util/Spatial.h"
#include "engine/model/Model.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Resources.h"
#include "engine/world/ModelRenderer.h"

static constexpr float DIAGONAL = 0.3f; ///< in metres

void UIWeaponDecorator::SetWeapon(const std::string& prefab)
{
    const auto model = Resources::Load<Model>("weapons/" + prefab);
    if (!model)
        Log::Error("There is no model of the weapon " + prefab);
    const float turn = std::ranges::count(m_Turned, prefab) > 0 ? glm::pi<float>() : 0;
    for (const auto& renderer : Renderers())
    {
        auto& place = renderer->Object();
        renderer->SetModel(model);
        if (!model)
            continue;
        place.LocalScale = glm::vec3(DIAGONAL / glm::length(model->Box.Size()));
        place.LocalRotation = glm::angleAxis(turn, Spatial::UP);
        place.LocalPosition = place.LocalRotation * -model->Box.Centre() * place.LocalScale;
    }
}

COMPONENT(UIWeaponDecorator)
