#include "hud/aim/LockUIItem.h"

#include "avatar/camera/GameCamera.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Image.h"
#include "engine/ui/Rect.h"
#include "engine/world/Camera.h"

void LockUIItem::Setup(Ref<SceneObject> target)
{
    m_Target = target;
    SetVisible(true);
}

void LockUIItem::SetProgress(float progress) const
{
    m_LockIcon->SetTint(ColourAt(m_ProgressColor, progress));
    m_LockIcon->SetFill(progress);
}

void LockUIItem::SetOutOfRange(bool isOutOfRange)
{
    m_OutOfRange = isOutOfRange;
    if (isOutOfRange)
        SetProgress(0);
}

void LockUIItem::SetVisible(bool isVisible) const
{
    Object().SetActive(isVisible);
}

void LockUIItem::Reset()
{
    m_Target = {};
    m_OutOfRange = false;
    SetProgress(0);
    SetVisible(false);
}

void LockUIItem::OnLateUpdate()
{
    Component::OnLateUpdate();
    if (m_Target)
        Rect::Of(Object()).MoveToScreen(GameCamera::Instance()->Camera()->WorldToScreenPoint(m_Target->Position()));
}

COMPONENT(LockUIItem)
