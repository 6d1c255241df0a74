#include "avatar/input/TouchInputFocus.h"

#include "engine/base/Format.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/InputField.h"

void TouchInputFocus::OnCreate()
{
    Component::OnCreate();
    m_Input = Object().Get<InputField>();
    m_Input->Selected.Add(this, &TouchInputFocus::OnSelect);
    m_Input->Finished.Add(this, &TouchInputFocus::OnFinished);
}

void TouchInputFocus::OnUpdate()
{
    Component::OnUpdate();
    if (!std::exchange(m_WasSelected, false))
        return;
    m_Input->Edit();
    m_Keyboard = Keyboard::Current();
}

void TouchInputFocus::OnEndEdit(std::string)
{
    const auto keyboard = m_Keyboard.lock();
    if (!keyboard || !keyboard->IsOpen())
        return;
    Log::Warning(Format("Submitting: {0} / {1}", keyboard->IsDone(), keyboard->WasCancelled()));
    keyboard->Close();
}

COMPONENT(TouchInputFocus)
