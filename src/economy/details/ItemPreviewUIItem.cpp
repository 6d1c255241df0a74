#include "economy/details/ItemPreviewUIItem.h"

#include "engine/animation/Animator.h"
#include "engine/scene/ComponentClass.h"
#include "menus/preview/ModelPreviewRigController.h"
#include "menus/preview/ModelPreviewUIController.h"
#include "menus/preview/UIWeaponDecorator.h"

static constexpr auto POSE = "FullBodyAnimType";
static constexpr int BORED = 4;

void ItemPreviewUIItem::Enter(const std::string& prefab, const std::string& skinId)
{
    if (s_OnStage)
        s_OnStage->StopAllTasks();
    s_OnStage = this;

    m_ModelRig->SetBaseOffset(m_BaseOffset);
    m_ModelRig->SetInspectionOffset(m_InspectionOffset);
    m_ModelController->Reset();
    Load(prefab, skinId);
    StartTask(m_ModelRig->StartMoveToBase());
}

void ItemPreviewUIItem::Load(const std::string& prefab, const std::string& skinId)
{
    m_ModelRig->LoadModel(Format(m_Pool, prefab), skinId);
    const auto& model = m_ModelRig->CurrentDisplayModel();
    if (const auto weapon = model ? model->Get<UIWeaponDecorator>() : nullptr)
        weapon->SetWeapon(prefab);
    if (const auto animator = model ? model->GetBelow<Animator>() : nullptr; animator && animator->HasParameter(POSE))
        animator->Set(POSE, BORED);
}

void ItemPreviewUIItem::Leave()
{
    if (s_OnStage != this)
        return;
    StopAllTasks();
    StartTask(m_ModelRig->StartMoveOffScreen());
}

void ItemPreviewUIItem::Reset()
{
    if (s_OnStage == this)
        m_ModelController->Reset();
}

COMPONENT(ItemPreviewUIItem)
