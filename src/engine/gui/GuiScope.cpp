#include "engine/gui/GuiScope.h"

#include "engine/gui/GuiPass.h"

GuiScope::GuiScope(const GuiState& inside) : m_Before(std::exchange(GuiPass::Current().State, inside)) {}

GuiScope::~GuiScope()
{
    GuiPass::Current().State = m_Before;
}
