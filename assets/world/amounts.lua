-- Amounts in names and labels, written as the client writes them.
local amounts = {}

function amounts.grouped(amount)
  return (tostring(amount):reverse():gsub("(%d%d%d)", "%1,"):reverse():gsub("^,", ""))
end

return amounts
