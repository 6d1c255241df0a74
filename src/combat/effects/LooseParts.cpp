#include "combat/effects/LooseParts.h"

#include "core/pools/ObjectPoolManager.h"
#include "engine/physics/Collider.h"
#include "engine/physics/RigidBody.h"
#include "engine/world/ModelRenderer.h"

void LooseParts::OnCreate()
{
    Component::OnCreate();
    m_Renderers = Object().GetAllBelow<ModelRenderer>(Which::All);
    for (const auto& body : Object().GetAllBelow<RigidBody>(Which::All))
        if (const auto collider = body->Object().Get<Collider>())
            m_Parts.push_back({collider, body, body->Object().LocalPosition, body->Object().LocalRotation});
    Reset();
}

void LooseParts::OnDisable()
{
    Component::OnDisable();
    Reset();
}

void LooseParts::Reset()
{
    m_Skin.TakeOff();
    for (const Part& part : m_Parts)
    {
        part.Body->SetKinematic(true);
        part.Body->UsesGravity = false;
        part.Body->Object().LocalPosition = part.OriginalPosition;
        part.Body->Object().LocalRotation = part.OriginalRotation;
        part.Collider->SetEnabled(true);
    }
}

void LooseParts::Drop()
{
    for (const Part& part : m_Parts)
        part.Body->UsesGravity = true;
}

Task LooseParts::Sink(float seconds)
{
    for (const Part& part : m_Parts)
        part.Collider->SetEnabled(false);
    co_await Seconds(seconds);
    ObjectPoolManager::Instance()->Recycle(&Object());
}
