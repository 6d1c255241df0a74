#include "engine/world/Scenery.h"

#include "engine/physics/Colliders.h"
#include "engine/render/Graphics.h"
#include "engine/render/world/Stage.h"
#include "engine/render/world/WorldDrawing.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"

static constexpr float HALO_BRIGHTNESS = 0.8f;

void Scenery::Show(Setting setting)
{
    Show(std::make_shared<Stage>(std::move(setting)));
}

void Scenery::Show(std::shared_ptr<Stage> stage)
{
    m_Setting = stage->Place;
    m_Stage = std::move(stage);
    if (m_IsBuilt)
        Build();
}

void Scenery::AddTo(WorldDrawing& drawing) const
{
    if (!m_Setting.Parts)
        return;
    drawing.Scenery = m_Stage;
    drawing.Light = m_Setting.Light;
    if (!Graphics::HasFlares)
        return;
    for (const auto& lamp : m_Setting.Parts->Lamps)
    {
        const auto shown = glm::sqrt(lamp.Colour);
        drawing.AddFacing(lamp.Position, lamp.Halo, 0,
                          {SpriteShape::Halo, {shown.r, shown.g, shown.b, HALO_BRIGHTNESS}, 1});
    }
}

void Scenery::OnCreate()
{
    Visual::OnCreate();
    Build();
}

void Scenery::Build()
{
    m_IsBuilt = true;
    if (m_Colliders)
        m_Colliders->Destroy();
    if (!m_Setting.Parts)
        return;
    if (!m_Stage)
        m_Stage = std::make_shared<Stage>(m_Setting);

    m_Colliders = SceneObject::Create("Colliders");
    m_Colliders->SetActive(false);
    m_Colliders->SetParent(&Object(), true);
    m_Colliders->Layer = Object().Layer;
    m_Colliders->IsStatic = true;
    m_Colliders->Add<ModelCollider>()->SetModel(m_Setting.Parts);
    m_Colliders->SetActive(true);
}

COMPONENT(Scenery)
