/*
 * Lets customers rate a visit to a shop or a delivery, and read back what they answered.
 * `withSubject` turns a request into a `Subject`, the purchase with its questions, and hands it to
 * one of three small handlers: show the questions, show the answers or save them. A rating lives
 * in two places: a flag on the purchase says whether it is rated, and `submittedRatings` holds the
 * text. Saving updates both.
 */
import type { RatingQuestion, RatingResult } from '@/orders/rating/rating.state';
import { type Language, type Translate, translator } from '../configuration/texts';
import { list, record, text } from '../contract';
import type { Customer } from '../customers';
import { operation, refused } from '../operation';
import { type Purchase, changePurchase, getPurchases } from './purchases';
import { createResettableState } from '../state';

/** Submitted ratings, by their kind, customer and purchase. */
const submittedRatings = createResettableState(() => new Map<string, RatingResult[]>());

/**
 * These two are spread into the questions below. A question can have both, and then takes a score
 * as well as a text.
 */
const comment = { allow_text_answer: true } as const;
const stars = { allow_score: true } as const;

/** Questions about a visit to a shop. The app sorts them by `sort_order`. */
function createShopQuestions(language: Language, media: string): RatingQuestion[] {
  const translate = translator(language);
  return [
    {
      id: '13',
      sort_order: 3,
      question: translate('¿Qué mejorarías de la tienda?', 'What would you improve in the shop?'),
      ...comment,
    },
    {
      id: '11',
      sort_order: 1,
      question: translate('¿Cómo te atendieron en la pescadería?', 'How were you served at the fish counter?'),
      section_id: '7',
      icon: '/icons/fish.png',
      employee_id: '0042',
      employee_name: 'Yaiza',
      section_employee_image: `${media}/employees/1.png`,
      required_question: true,
      ...stars,
      ...comment,
    },
    {
      id: '12',
      sort_order: 2,
      question: translate('¿Y en la panadería?', 'And at the bakery?'),
      section_id: '4',
      icon: '/icons/bakery.png',
      employee_id: '0051',
      employee_name: 'Airam',
      section_employee_image: `${media}/employees/2.png`,
      ...stars,
      ...comment,
    },
  ];
}

/**
 * Questions 21 and 22 must be answered. At least one question has to stay required, or an empty
 * list of answers could be saved and `getAnswers` would look unrated.
 */
function createDeliveryQuestions(language: Language): RatingQuestion[] {
  const translate = translator(language);
  return [
    {
      id: '21',
      sort_order: 1,
      question: translate('¿Llegó tu pedido a su hora?', 'Did your order come on time?'),
      required_question: true,
      ...stars,
    },
    {
      id: '22',
      sort_order: 2,
      question: translate('¿Cómo llegó todo lo que compraste?', 'In what state was everything that you bought?'),
      required_question: true,
      ...stars,
      ...comment,
    },
    {
      id: '23',
      sort_order: 3,
      question: translate('¿Quieres contarnos algo más?', 'Is there anything else that you want to tell us?'),
      ...comment,
    },
  ];
}

/**
 * Shared by the POST operations of both kinds. All fields must be present as text, so a skipped
 * score or comment is sent as an empty string.
 */
const answersBody = {
  questionResultList: record({
    questionResults: list(
      record({
        question_id: text,
        question_text: text,
        rate: text,
        comment: text,
        employeeId: text,
        sectionId: text,
      }),
    ),
  }),
};

/**
 * Derived from the schema, so a field added there reaches `saveAnswers` without a second
 * definition.
 */
type SentAnswers = ReturnType<(typeof answersBody)['questionResultList']>['questionResults'];

type Subject = {
  purchase: Purchase;
  /** What the customer rates: the visit to the shop, or the delivery. */
  kind: 'shop' | 'delivery';
  /**
   * Built for each request in the customer's language. `saveAnswers` also reads from them which
   * answers are required.
   */
  questions: readonly RatingQuestion[];
  translate: Translate;
};

/**
 * The customer's id is needed because several customers have an order with the same id. The kind
 * keeps apart the two ratings that a delivered shop purchase can have. Example: "delivery 1001
 * 7001".
 */
const getRatingKey = ({ purchase, kind }: Subject) => `${kind} ${purchase.customer.id} ${purchase.id}`;

/** Sample answers for old purchases. */
const createSampleAnswers = ({ questions, translate }: Subject): RatingResult[] =>
  questions.map(({ question, allow_score, required_question }) => ({
    question_text: question,
    rate: allow_score ? '4' : '0',
    comment: required_question ? translate('Todo muy bien, gracias.', 'All very good, thank you.') : '',
  }));

/**
 * The flag decides, not the map. A purchase that is flagged without stored answers, like the older
 * generated ones, gets sample answers. When a new delivery clears the flag, the old answers stay
 * in the map but are hidden until the next rating replaces them.
 */
function getAnswers(subject: Subject): RatingResult[] {
  const { purchase, kind } = subject;
  const isRated = kind === 'shop' ? purchase.isRated : purchase.isDeliveryRated;
  return isRated ? (submittedRatings.now.get(getRatingKey(subject)) ?? createSampleAnswers(subject)) : [];
}

function saveAnswers(subject: Subject, sent: SentAnswers): object {
  const { purchase, kind, questions, translate } = subject;
  // Sample answers count too, so old purchases can't be rated again.
  if (getAnswers(subject).length > 0) {
    return refused({
      code: '-1',
      message: translate('Ya nos diste tu opinión.', 'You have told us your opinion already.'),
    });
  }
  // A score or a comment is enough for a required question. Only a missing entry, or one with both
  // fields empty, is refused; optional questions are never checked.
  const isAnswerMissing = questions.some(({ id, required_question }) => {
    const answer = sent.find(({ question_id }) => question_id === id);
    return required_question && !answer?.rate && !answer?.comment;
  });
  if (isAnswerMissing)
    return refused({ code: '-1', message: translate('Falta una respuesta.', 'One answer is missing.') });
  // Question, employee and section ids are dropped, and the answers keep the order in which they
  // were sent. An empty score becomes "0", as in the sample answers for questions without stars.
  submittedRatings.now.set(
    getRatingKey(subject),
    sent.map(({ question_text, rate, comment }) => ({ question_text, rate: rate || '0', comment })),
  );
  // Without this flag `getAnswers` would return nothing, and the same purchase could be rated
  // repeatedly.
  changePurchase(purchase, kind === 'shop' ? { isRated: true } : { isDeliveryRated: true });
  return { code: '0', message: '' };
}

/**
 * The part of the input that `withSubject` needs. Handlers can ask for more through `Input`, as
 * `submitAnswers` does with `body`.
 */
type RatingRequest = {
  customer: Customer;
  /** Only delivery ratings have a `kind`: "1" is a purchase in a shop, "2" an online order. */
  params: { id: string; kind?: string };
  language: Language;
  origin: string;
};

/**
 * Called once per operation with a fixed kind; the function it returns runs for each request. An
 * unknown purchase is refused here, so the handlers can rely on `subject.purchase`.
 */
const withSubject =
  <Input extends RatingRequest>(kind: Subject['kind'], answer: (subject: Subject, input: Input) => object) =>
  (input: Input) => {
    const { customer, params, language, origin } = input;
    const translate = translator(language);
    // Paths for shop visits have no `kind`, so the comparison gives false and only purchases in a
    // shop match. For deliveries, "7001/2" finds online order 7001 and "40998/1" the shop purchase
    // 40998.
    const purchase = getPurchases(customer).find(
      ({ id, isOnline }) => id === params.id && isOnline === (params.kind === '2'),
    );
    if (!purchase) {
      return refused({ code: '-1', message: translate('No encontramos esa compra.', "We can't find that purchase.") });
    }
    const questions =
      kind === 'shop' ? createShopQuestions(language, `${origin}/media`) : createDeliveryQuestions(language);
    return answer({ purchase, kind, questions, translate }, input);
  };

const getQuestionnaire = ({ questions }: Subject) => ({ questions });
const getSubmittedAnswers = (subject: Subject) => ({ question_results: getAnswers(subject) });
const submitAnswers = (
  subject: Subject,
  { body }: RatingRequest & { body: { questionResultList: { questionResults: SentAnswers } } },
) => saveAnswers(subject, body.questionResultList.questionResults);

/**
 * `as const` keeps the literal types, such as "customer" instead of string, when the contract is
 * shared or spread below.
 */
const shopContract = { token: 'customer', versioned: false } as const;
const deliveryContract = { token: 'customer' } as const;

export const ratingOperations = [
  operation('GET', 'customer/digitalticketrating/:id', shopContract, withSubject('shop', getQuestionnaire)),
  operation('GET', 'customer/digitalticketratingresults/:id', shopContract, withSubject('shop', getSubmittedAnswers)),
  operation(
    'POST',
    'customer/digitalticketrating/:id',
    { ...shopContract, body: answersBody },
    withSubject('shop', submitAnswers),
  ),
  operation('GET', 'customer/shippingrating/:id/:kind', deliveryContract, withSubject('delivery', getQuestionnaire)),
  operation(
    'GET',
    'customer/shippingratingresults/:id/:kind',
    deliveryContract,
    withSubject('delivery', getSubmittedAnswers),
  ),
  operation(
    'POST',
    'customer/shippingrating/:id/:kind',
    { ...deliveryContract, body: answersBody },
    withSubject('delivery', submitAnswers),
  ),
];
