#include "hud/map/MinimapBlipUIItem.h"

#include "core/util/Spatial.h"
#include "engine/render/Texture.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Image.h"
#include "engine/ui/Rect.h"
#include "hud/map/MinimapUIViewController.h"

void MinimapBlipUIItem::Initialize(BlipType type, Ref<SceneObject> target, bool lockRotation, bool keepInBounds)
{
    Initialize(type, glm::vec3(0), lockRotation, keepInBounds);
    m_Target = target;
}

void MinimapBlipUIItem::Initialize(BlipType type, const glm::vec3& position, bool lockRotation, bool keepInBounds)
{
    Clear();
    m_Minimap = Object().GetAbove<MinimapUIViewController>();
    m_Type = type;
    m_Position = position;
    m_LockRotation = lockRotation;
    m_KeepInBounds = keepInBounds;
    if (type == BlipType::Map)
        return;
    m_Image->SetPicture(IconOf(type));
    SetColor({});
}

void MinimapBlipUIItem::SetColor(const Colour& colour) const
{
    m_Image->SetTint(colour);
}

void MinimapBlipUIItem::Clear()
{
    m_Target = nullptr;
    m_Position = {};
    m_LockRotation = false;
}

void MinimapBlipUIItem::OnLateUpdate()
{
    Component::OnLateUpdate();
    if (!m_Minimap || !m_Minimap->HasTarget())
        return;

    auto& blip = Object();
    const auto point = m_Minimap->TransformPosition(m_Target ? m_Target->Position() : m_Position);
    const auto inside = m_Minimap->MoveInside(point);
    const float scale = m_LockScale ? 1 : std::max(m_MinScale, m_Minimap->ZoomFactor());
    const bool turns = m_Target && !m_LockRotation;
    blip.LocalScale = {scale, scale, 1};
    blip.SetLocalAngles(turns ? m_Minimap->TransformRotation(Spatial::EulerAngles(m_Target->Rotation()))
                              : glm::vec3(0));
    Rect::Of(blip).MoveToScreen(blip.Parent()->PointToWorld({m_KeepInBounds ? inside : point, 0}));
    m_Image->SetEnabled(m_Type == BlipType::Map || m_KeepInBounds || inside == point);
}

Asset<Texture> MinimapBlipUIItem::IconOf(BlipType type) const
{
    switch (type)
    {
    case BlipType::Enemy:
        return m_EnemySprite;
    case BlipType::Death:
        return m_DeathSprite;
    case BlipType::FuelContainer:
        return m_FuelContainerSprite;
    default:
        return m_PlayerSprite;
    }
}

COMPONENT(MinimapBlipUIItem)
