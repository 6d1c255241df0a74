#include "engine/world/CameraShake.h"

#include "engine/base/Random.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/world/Camera.h"

static constexpr float DEGREES_PER_METRE = 10;

static float RandomSide()
{
    return Random::Range(0, 2) == 0 ? -1.0f : 1.0f;
}

void CameraShake::Start(Shake shake)
{
    if (!(shake.Speed > 0))
        shake.Count = 0; // it would never end
    m_Running.push_back({std::move(shake), {RandomSide(), RandomSide(), RandomSide()}});
}

void CameraShake::OnUpdate()
{
    Component::OnUpdate();
    if (m_Running.empty())
        return;

    glm::vec3 shift(0);
    glm::vec3 turn(0);
    std::vector<std::function<void()>> done;
    const auto isOver = [](const Running& shake) { return shake.Swings >= static_cast<float>(shake.Plan.Count); };
    for (auto& shake : m_Running)
    {
        const auto& plan = shake.Plan;
        shake.Swings += plan.Speed * Time::Delta / glm::two_pi<float>();
        if (isOver(shake))
        {
            done.push_back(plan.OnDone);
            continue;
        }
        const float left = std::pow(std::clamp(1 - plan.Decay, 0.0f, 1.0f), std::floor(shake.Swings));
        const float distance = plan.Distance * left * std::sin(shake.Swings * glm::two_pi<float>());
        shift += shake.Sides * plan.Displacement * distance;
        turn += glm::vec3(-1, shake.Sides.y, shake.Sides.z) * plan.Rotation * distance * DEGREES_PER_METRE; // up first
    }
    std::erase_if(m_Running, isOver);

    for (const auto& camera : Cameras)
        if (camera)
        {
            camera->Object().LocalPosition = shift;
            camera->Object().SetLocalAngles(turn);
        }
    for (const auto& tell : done)
        if (tell)
            tell();
}

COMPONENT(CameraShake)
