#include "combat/deployables/StandardIED.h"

#include "combat/kits/Facing.h"
#include "engine/physics/Hit.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/world/ModelRenderer.h"

static constexpr float FAST_SECONDS = 0.1f;
static constexpr float SLOW_SECONDS = 0.5f;
static const Colour WAITING{1, 0.92f, 0.016f};
static const Colour ARMED{1, 0, 0};

void StandardIED::Trigger()
{
    BaseThrowable::Trigger();
    m_IsTriggered = true;
}

void StandardIED::Dispose()
{
    BaseThrowable::Dispose();
    m_IsTriggered = false;
}

void StandardIED::OnEnable()
{
    BaseThrowable::OnEnable();
    if (!m_IndicatorLights.empty())
        StartTask(RunLights());
}

void StandardIED::Settle(const Hit& contact)
{
    const auto alongSurface = [&](const glm::vec3& way) {
        return way - contact.Normal * glm::dot(way, contact.Normal);
    };
    // It looks out of the surface first, which is a direction however it has come in, and is then tipped over.
    Object().SetRotation(Facing(contact.Normal, -Object().Forward()));
    Object().Rotate({1, 0, 0}, 90);
    Object().SetPosition(contact.Point - alongSurface(contact.Point - Object().Position()));
}

Task StandardIED::RunLights()
{
    const auto count = m_IndicatorLights.size();
    TintLights(WAITING);
    for (auto lit = count - 1; !IsActive; lit = (lit + count - 1) % count)
    {
        for (const auto& light : m_IndicatorLights)
            light->SetEnabled(light == m_IndicatorLights[lit]);
        co_await Seconds(FAST_SECONDS);
    }
    TintLights(ARMED);
    for (bool areLit = true; IsActive; areLit = !areLit)
    {
        for (const auto& light : m_IndicatorLights)
            light->SetEnabled(areLit);
        co_await Seconds(m_IsTriggered ? FAST_SECONDS : SLOW_SECONDS);
    }
}

void StandardIED::TintLights(const Colour& colour) const
{
    for (const auto& light : m_IndicatorLights)
        light->Tint = light->Emission = colour;
}

COMPONENT(StandardIED)
