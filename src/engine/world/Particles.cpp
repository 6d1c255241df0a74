#include "engine/world/Particles.h"

#include "engine/base/Random.h"
#include "engine/model/Model.h"
#include "engine/render/world/WorldDrawing.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

#include <glm/gtx/quaternion.hpp>

static constexpr std::size_t MOST_SPECKS = 2000;
static constexpr float SPIN = 0.6f;            ///< in radians a second, for each radian that a speck began with
static constexpr float NEAREST_WEATHER = 0.7f; ///< in metres from the eye

static float Pick(glm::vec2 range)
{
    return Random::Range(range.x, range.y);
}

/// A direction at most so many degrees from the forward axis, each as likely as any other.
static glm::vec3 RandomDirection(float spread)
{
    const float ahead = Random::Range(std::cos(glm::radians(spread)), 1.0f);
    const float around = Random::Range(0.0f, glm::two_pi<float>());
    return {glm::vec2(std::cos(around), std::sin(around)) * std::sqrt(std::max(1 - ahead * ahead, 0.0f)), ahead};
}

/// How a solid speck lies: it tumbles, unless it's stretched along its way.
static glm::mat3 Turned(float angle, float radius, const glm::vec3& way)
{
    if (way == glm::vec3(0))
        return glm::mat3_cast(glm::quat(angle * glm::vec3(1, 2, 3))) * radius;
    const glm::vec3 up(0, 1, 0);
    auto turn = glm::mat3_cast(glm::rotation(up, glm::normalize(way)) * glm::angleAxis(angle, up)) * radius;
    turn[1] = way;
    return turn;
}

void Particles::Play()
{
    for (const auto& each : Object().GetAllBelow<Particles>())
        each->Begin();
}

void Particles::Stop()
{
    for (const auto& each : Object().GetAllBelow<Particles>(Which::All))
        each->m_IsEmitting = false;
}

bool Particles::IsPlaying() const
{
    const auto isPlaying = [](const Ref<Particles>& each) { return each->m_IsEmitting || each->Count() > 0; };
    return std::ranges::any_of(Object().GetAllBelow<Particles>(), isPlaying);
}

void Particles::AddTo(WorldDrawing& drawing) const
{
    if (m_Specks.empty())
        return;
    const auto rotation = glm::mat3_cast(Object().Rotation());
    const auto toWorld = IsLocal ? rotation * Object().Scale().x : glm::mat3(1);
    const auto origin = IsLocal ? Object().Position() : glm::vec3(0);
    const float scale = Object().Scale().x;
    const auto eye = drawing.EyePosition();
    for (const auto& speck : m_Specks)
    {
        auto centre = origin + toWorld * speck.Position;
        if (IsWeather)
            centre -= glm::round((centre - eye) / glm::max(Box, 1.0f)) * glm::max(Box, 1.0f);
        if (IsWeather && glm::distance(centre, eye) < NEAREST_WEATHER)
            continue;

        const float age = speck.Age / speck.Lifetime;
        const float radius = speck.Size * scale * std::lerp(1.0f, Growth, age * (2 - age)); // fast at first
        const SpriteLook look{Shape, ColourAt(Colours, age) * Tint, Light, IsWeather};
        auto way = toWorld * speck.Velocity * Stretch / 2.0f;
        if (const float length = glm::length(way); length > 0)
            way *= std::max(radius / length, 1.0f); // at least as long as it's wide
        const auto across = glm::cross(way, centre - eye);
        const float angle = speck.Angle * (1 + SPIN * speck.Age);
        if (IsFlat)
            drawing.Marks.Add(centre, rotation[0] * radius, rotation[1] * radius, look);
        else if (Solid)
            drawing.AddSolid(*Solid, centre, Turned(angle, radius, way), look);
        else if (glm::length(across) > 0)
            drawing.Sprites.Add(centre, glm::normalize(across) * radius, way, look);
        else
            drawing.AddFacing(centre, radius, angle, look);
    }
}

void Particles::OnEnable()
{
    Visual::OnEnable();
    if (PlaysOnEnable)
        Begin();
}

void Particles::OnDisable()
{
    Visual::OnDisable();
    m_Specks.clear();
    m_IsEmitting = false;
}

void Particles::OnLateUpdate()
{
    Visual::OnLateUpdate();
    if (!m_IsEmitting && m_Specks.empty())
        return;
    const float seconds = Time::Delta;
    const glm::vec3 down(0, -Gravity * seconds, 0);
    const auto pull = IsLocal ? Object().DirectionFromWorld(down) : down;
    const float kept = std::exp(-Drag * seconds);
    for (auto& speck : m_Specks)
    {
        speck.Age += seconds;
        speck.Velocity = speck.Velocity * kept + pull;
        speck.Position += speck.Velocity * seconds;
    }
    if (m_IsEmitting)
        Emit(seconds);
    std::erase_if(m_Specks, [](const Speck& speck) { return speck.Age >= speck.Lifetime; });
}

// The burst waits for the late call: whoever takes an effect from a pool may place it only afterwards.
void Particles::Begin()
{
    m_IsEmitting = IsRunning();
    m_Time = 0;
    m_Due = static_cast<float>(Burst);
}

void Particles::Emit(float seconds)
{
    m_Due += Rate * (IsLooping ? seconds : std::min(seconds, Duration - m_Time));
    for (; m_Due >= 1; --m_Due)
        if (m_Specks.size() < MOST_SPECKS)
            m_Specks.push_back(NewSpeck());

    m_Time += seconds;
    if (m_Time < Duration)
        return;
    m_IsEmitting = IsLooping;
    m_Time = 0;
}

Particles::Speck Particles::NewSpeck() const
{
    const glm::vec2 within(-0.5f, 0.5f);
    auto position = Box * glm::vec3{Pick(within), Pick(within), Pick(within)};
    auto velocity = RandomDirection(Spread);
    velocity *= Pick(Speed);
    if (!IsLocal)
    {
        position = IsWeather ? position : Object().PointToWorld(position);
        velocity = Object().DirectionToWorld(velocity) * Object().Scale().x;
    }
    return {position, velocity, Pick(Size), Pick(within) * glm::two_pi<float>(), Pick(Lifetime)};
}

COMPONENT(Particles)
