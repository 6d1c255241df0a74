/*
 * Passes the icon and the text on to m_Image and m_Text, both of which must be set.
 */
#include "ui/widgets/FakeUIItem.h"

#include "engine/scene/ComponentClass.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

void FakeUIItem::SetIcon(const Asset<Texture>& icon)
{
    m_Image->SetPicture(icon);
}

void FakeUIItem::SetText(std::string text)
{
    m_Text->SetText(std::move(text));
}

COMPONENT(FakeUIItem)
